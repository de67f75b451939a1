#pragma once
#include "platform/maths/Maths.h"

// The floor of the hall in which a boss fights.
namespace BossFloor {
struct SMargins {
    float left = 0, right = 0, near = 0, far = 0;
};
Vec3 RandomPlace(const SMargins& margins); // inside them, at height 0

// Where bands and rings are seen: all but its very edge.
struct SSight {
    Vec3 leftBottom, rightTop;
};
SSight Sight();
} // namespace BossFloor
