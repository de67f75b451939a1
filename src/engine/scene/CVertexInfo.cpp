#include "engine/scene/CVertexInfo.h"

DESCRIBE(CVertexInfo, Component)
    FIELDS(vertsCount)
END
