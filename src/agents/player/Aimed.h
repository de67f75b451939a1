#pragma once
#include "platform/maths/Maths.h"
#include <array>
#include <vector>

class CAgent;

// Places and directions that several of the hero's gifts share.
namespace Aimed {
// At the target and 55 degrees to both sides.
std::array<Vec3, 3> Fan(Vec3 from, Vec3 target);
// `count` directions evenly round a centre, the first one ahead.
std::vector<Vec3> Round(int count);
// On the floor, to the nearest enemy in sight; ahead of the fighter while there is none.
Vec3 AtNearest(const CAgent& fighter);
} // namespace Aimed
