#pragma once
#include "platform/maths/Maths.h"
#include <array>
#include <vector>

class CAgent;

// Aiming helpers for the hero's abilities.
namespace AimDirections {
// At the target and 55 degrees to both sides.
std::array<Vec3, 3> Fan(Vec3 from, Vec3 target);
// `count` evenly spaced directions, the first one forward.
std::vector<Vec3> Ring(int count);
// Horizontal direction to the nearest visible enemy; forward if there is none.
Vec3 AtNearest(const CAgent& fighter);
} // namespace AimDirections
