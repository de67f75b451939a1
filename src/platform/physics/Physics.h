// Ray casts against walls, ground and hit zones. Collisions between fighters are handled by the grid of the rooms
// instead.
#pragma once
#include "platform/maths/Maths.h"
#include <optional>
#include <span>

class Collider;
class SceneObject;

struct RayHit {
    Vec3 point, normal;
    float distance = 0;
    SceneObject* object = nullptr;
    Collider* collider = nullptr;
};

// Rays ignore inactive and disabled colliders, colliders that they start in, and CharacterControllers. Moved objects
// are hit at their new position immediately.
namespace Physics {
std::optional<RayHit> Ray(const Vec3& from, const Vec3& direction, float length, LayerMask layers); // the nearest hit
// Unsorted; stops when `hits` is full. Returns the number of hits.
int RayAll(const Vec3& from, const Vec3& direction, float length, LayerMask layers, std::span<RayHit> hits);
bool IsBlocked(const Vec3& a, const Vec3& b, LayerMask layers);
constexpr Vec3 gravity{0, -9.81f, 0};
} // namespace Physics
