/*
 * Answers ray queries by handing Colliders::RayCast a callback and a local struct or flag in which
 * the callback gathers its result. The callback's return value steers the search: Ray narrows it
 * to the nearest hit so far, RayAll goes on until its buffer is full, and IsBlocked stops at the
 * first hit.
 */
#include "platform/physics/Physics.h"
#include "platform/physics/Colliders.h"

namespace {
// Longer than any room, but short enough for exact calculations.
constexpr float farthest = 1e5f;

// `length` must be the shortened length that scaled the ray, or the distance is wrong: fraction
// 0.25 of a ray of 8 gives 2.
RayHit HitOf(Collider& collider, const SweepHit& touch, float length) {
    return {touch.point, touch.normal, touch.fraction * length, &collider.GetObject(), &collider};
}
} // namespace

std::optional<RayHit> Physics::Ray(const Vec3& from, const Vec3& direction, float length, LayerMask layers) {
    Vec3 unit = Normalized(direction);
    length = std::min(length, farthest);
    // Written as !(length > 0) so that a NaN length is rejected too.
    if (unit == Vec3{} || !(length > 0))
        return std::nullopt;
    struct {
        Collider* collider = nullptr;
        SweepHit touch;
    } nearest;
    Colliders::RayCast(from, unit * length, layers, &nearest,
                       [](void* context, Collider& collider, const SweepHit& touch) {
                           auto& best = *static_cast<decltype(nearest)*>(context);
                           if (!best.collider || touch.fraction < best.touch.fraction)
                               best = {&collider, touch};
                           // A result of 0 would end the search, so a hit at the very start of the
                           // ray returns a tiny limit instead.
                           return best.touch.fraction > 0 ? best.touch.fraction : 1e-9f;
                       });
    if (!nearest.collider)
        return std::nullopt;
    return HitOf(*nearest.collider, nearest.touch, length);
}

int Physics::RayAll(const Vec3& from, const Vec3& direction, float length, LayerMask layers, std::span<RayHit> hits) {
    Vec3 unit = Normalized(direction);
    length = std::min(length, farthest);
    // The callback writes before it checks for space, so an empty buffer must not reach it.
    if (unit == Vec3{} || !(length > 0) || hits.empty())
        return 0;
    struct {
        std::span<RayHit> hits;
        float length;
        size_t count = 0;
    } found{hits, length};
    Colliders::RayCast(from, unit * length, layers, &found,
                       [](void* context, Collider& collider, const SweepHit& touch) {
                           auto& list = *static_cast<decltype(found)*>(context);
                           list.hits[list.count++] = HitOf(collider, touch, list.length);
                           return list.count < list.hits.size() ? 1.0f : 0.0f;
                       });
    return static_cast<int>(found.count);
}

bool Physics::IsBlocked(const Vec3& a, const Vec3& b, LayerMask layers) {
    bool blocked = false;
    if (a != b)
        Colliders::RayCast(a, b - a, layers, &blocked, [](void* context, Collider&, const SweepHit&) {
            *static_cast<bool*>(context) = true;
            return 0.0f;
        });
    return blocked;
}
