// Ways round obstacles, on the meshes of the rooms that are active.
#pragma once
#include "platform/maths/Maths.h"
#include <optional>
#include <vector>

namespace Navigation {
constexpr uint32_t All = ~0u; // every kind of ground

std::optional<Vec3> Nearest(const Vec3& point, float within, uint32_t areas = All);
// Every corner from `from` to `to`. False when there is no way; then the corners lead as near as one can get.
bool Way(const Vec3& from, const Vec3& to, uint32_t areas, std::vector<Vec3>& corners);
// The fraction of the way from a to b at which it leaves the circle; where it never meets it, at which it is nearest.
float LeavesCircle(Vec2 a, Vec2 b, Vec2 center, float radius);
} // namespace Navigation
