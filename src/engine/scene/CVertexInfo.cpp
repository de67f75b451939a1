#include "engine/scene/CVertexInfo.h"
#include "engine/scene/ReadOnlyAttribute.h"

DESCRIBE(CVertexInfo, Component)
    FIELDS(vertsCount)
    MARKS(ReadOnlyAttribute("vertsCount"))
END
