// Finds paths on the meshes of all active rooms.
#pragma once
#include "platform/maths/Maths.h"
#include <optional>
#include <vector>

namespace Navigation {
constexpr uint32_t All = ~0u; // every type of ground

std::optional<Vec3> Nearest(const Vec3& point, float within, uint32_t areas = All);
// Fills in the corners of the path. Returns false if the goal can't be reached; the path then ends as near to it as
// possible.
bool FindPath(const Vec3& from, const Vec3& to, uint32_t areas, std::vector<Vec3>& corners);
// The fraction of the line from a to b at which it leaves the circle. If it doesn't cross the circle: at which it is
// nearest.
float LeavesCircle(Vec2 a, Vec2 b, Vec2 center, float radius);
} // namespace Navigation
