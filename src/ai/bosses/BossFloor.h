#pragma once
#include "platform/maths/Maths.h"
#include <array>
#include <vector>

// The floor of the hall in which a boss fights.
namespace BossFloor {
struct SMargins {
    float left = 0, right = 0, near = 0, far = 0;
};
Vec3 RandomPlace(const SMargins& margins); // inside them, at height 0
Vec3 RandomInnerPlace();                   // not near the walls

// Places six units apart, each once. Fewer, and a log line, where the hall doesn't hold so many.
std::vector<Vec3> GetRandomPointsInRoom(int count);
// So far inside of the four corners.
std::array<Vec3, 4> Corners(float inside);

// Where bands and rings are seen: all but its very edge.
struct SVisibleArea {
    Vec3 leftBottom, rightTop;
};
SVisibleArea VisibleArea();
} // namespace BossFloor
