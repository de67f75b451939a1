/*
 * A collider for tests that can be moved and set up freely and that records the callbacks it gets.
 * The shape decides which collider interface it implements. A test changes the position directly,
 * and the early update passes it on to the grid entry.
 */
#pragma once
#include "battle/grid/CCollisionHashGetter.h"
#include "battle/grid/CGridEntry.h"
#include "battle/grid/IIHaveCollider.h"
#include <functional>
#include <string>

// A circle or square that records its collision events.
template <class Shape> class TestCollider : public Shape {
public:
    TestCollider(Object& owner, Vec3 position, float radius, int layer = 1, LayerMask mask = LayerMask::All())
        : owner(owner), position(position), radius(radius), layer(layer), mask(mask) {
        gridEntry.MoveTo(position, 1);
    }
    // The owner is held by reference and must outlive the collider.
    Object* CollisionOwner() const override { return &owner; }
    int CollisionLayer() const override { return layer; }
    LayerMask CollisionLayerMask() const override { return mask; }
    Vec3 ColliderPosition() const override { return position; }
    int RadiusInNodes() const override { return 1; }
    // For a square this serves as the full side, so 3 reaches 1.5 from the centre.
    float Radius() const override { return radius; }
    int CollisionHashCode() const override { return code; }
    void OnCollisionTick(IIHaveCollider&) override { heard += "t"; }
    void OnCollisionDamageTick(IIHaveCollider&) override {
        heard += "d";
        // Calling an empty std::function would throw.
        if (onDamage)
            onDamage();
    }
    void OnCollision(IIHaveCollider&) override { touched++; }
    void EarlyUpdateIIHaveCollider() override { gridEntry.MoveTo(position, 1); }

    Object& owner;
    Vec3 position;
    float radius;
    int layer;
    LayerMask mask;
    int code = CCollisionHashGetter::Get();
    std::string heard;
    int touched = 0;
    std::function<void()> onDamage;
    // Declared last, so it is destroyed first, while the other members still exist.
    CGridEntry gridEntry{*this};
};
using Disc = TestCollider<IIHaveSphereCollider>;
using Square = TestCollider<IIHaveBoxCollider>;
