/*
 * Registers the vertex count as a field that authors can't edit.
 */
#include "engine/scene/CVertexInfo.h"
#include "engine/scene/ReadOnlyAttribute.h"

DESCRIBE(CVertexInfo, Component)
    FIELDS(vertsCount)
    ATTRIBUTES(ReadOnlyAttribute("vertsCount"))
END
