#pragma once
#include "platform/physics/Collider.h"
#include <vector>

// All colliders that are on, in a tree over the world for each layer.
class Colliders {
public:
    static void Add(Collider& collider);
    static void Remove(Collider& collider);
    static void Change(Collider& collider); // its place, size or layer

    // Those of these layers whose upright bounds touch the given ones.
    static void Within(const Vec3& low, const Vec3& high, LayerMask layers, std::vector<Collider*>& found);
    static const Shape& ShapeOf(const Collider& collider) { return collider.shape; }

    // Tells of each one that the ray enters. The answer is how much of the ray still matters: 0 ends the search.
    using Visit = float (*)(void* context, Collider& collider, const SweepHit& touch);
    static void Along(const Vec3& from, const Vec3& way, LayerMask layers, void* context, Visit visit);

private:
    static void Settle();
    static void Settle(Collider& collider);
};
