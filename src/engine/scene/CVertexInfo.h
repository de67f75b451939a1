#pragma once
#include "platform/scene/Component.h"

// Stores the number of an object's vertices, for tools.
class CVertexInfo final : public Component {
    DESCRIBED(CVertexInfo)

public:
    int vertsCount = 0;
};
