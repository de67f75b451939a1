#pragma once
#include "platform/physics/Collider.h"
#include <vector>

// All enabled colliders, in a bounding volume tree for each layer.
class Colliders {
public:
    static void Add(Collider& collider);
    static void Remove(Collider& collider);
    static void Change(Collider& collider); // position, size or layer have changed

    // Finds colliders on these layers whose bounding boxes touch the given one.
    static void FindInBox(const Vec3& low, const Vec3& high, LayerMask layers, std::vector<Collider*>& found);
    static const Shape& ShapeOf(const Collider& collider) { return collider.shape; }

    // Calls `visit` for each collider that the ray enters. The result limits the rest of the search to that fraction of
    // the ray; 0 ends it.
    using Visit = float (*)(void* context, Collider& collider, const SweepHit& touch);
    static void RayCast(const Vec3& from, const Vec3& ray, LayerMask layers, void* context, Visit visit);

private:
    static void ApplyChanges();
    static void ApplyChanges(Collider& collider);
};
