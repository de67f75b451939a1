#pragma once
#include "platform/scene/Component.h"

// Notes how many vertices an object has, for tools.
class CVertexInfo final : public Component {
    DESCRIBED(CVertexInfo)

public:
    int vertsCount = 0;
};
