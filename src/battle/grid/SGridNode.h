#pragma once
#include "platform/core/Describe.h"
#include "platform/maths/Maths.h"

// A position or an offset on a grid, in whole steps.
struct SGridNode {
    DESCRIBED(SGridNode)
    int x = 0, y = 0;
    Vec3 GetVector3() const { return {static_cast<float>(x), 0, static_cast<float>(y)}; }
    bool operator==(const SGridNode&) const = default;
};
