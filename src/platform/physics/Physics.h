// Walls, ground and hit zones. Fighters meet each other through the rooms' own grid, not here.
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

// Rays pass what is inactive or off, what they start in, and walkers. What moved a moment ago is met at its new place.
namespace Physics {
std::optional<RayHit> Ray(const Vec3& from, const Vec3& direction, float length, LayerMask layers); // the nearest
// Unsorted; stops when the list is full.
int RayAll(const Vec3& from, const Vec3& direction, float length, LayerMask layers, std::span<RayHit> hits);
bool IsBlocked(const Vec3& a, const Vec3& b, LayerMask layers);
constexpr Vec3 gravity{0, -9.81f, 0};
} // namespace Physics
