#pragma once
#include "platform/maths/Maths.h"
#include <array>
#include <vector>

// Positions on the floor of the boss's room.
namespace BossFloor {
struct SMargins {
    float left = 0, right = 0, near = 0, far = 0;
};
Vec3 RandomPosition(const SMargins& margins); // within the margins, at height 0
Vec3 RandomInnerPosition();                   // not near the walls
Vec3 Inside(Vec3 position, float margin);     // the nearest position that is this far from all edges

// Different positions, six units apart. Fewer, with a log line, if the room is too small.
std::vector<Vec3> GetRandomPointsInRoom(int count);
// The four corners, moved inwards by this distance.
std::array<Vec3, 4> Corners(float inside);

// The area in which damage bands and rings are drawn: all but the outermost edge.
struct SVisibleArea {
    Vec3 leftBottom, rightTop;
};
SVisibleArea VisibleArea();
} // namespace BossFloor
