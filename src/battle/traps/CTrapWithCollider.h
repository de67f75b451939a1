/*
 * Joins a trap and a collider shape in one object, so that the trap itself answers the collision
 * queries from its own fields. Derived classes supply the position, which is passed on to the grid
 * at each early update.
 */
#pragma once
#include "battle/grid/IIHaveCollider.h"
#include "battle/traps/CTrapBase.h"

// Adds one of the two collider shapes to a trap.
template <class Shape> class CTrapWithCollider : public CTrapBase, public Shape {
    DESCRIBED_TEMPLATE(CTrapWithCollider, CTrapBase)

public:
    Object* CollisionOwner() const override { return const_cast<CTrapWithCollider*>(this); }
    int CollisionLayer() const override { return GetObject().Layer(); }
    LayerMask CollisionLayerMask() const override { return collisionMask; }
    int RadiusInNodes() const override { return collisionRadiusInNodes; }
    float Radius() const override { return collisionRadius; }
    int CollisionHashCode() const override { return collisionHashCode; }
    // With `this->`, the name is looked up only once Shape is known.
    void EarlyUpdateIIHaveCollider() override { UpdateGridEntry(this->ColliderPosition()); }
    IIHaveCollider& Collider() override { return *this; }
};

using CTrapWithSphereCollider = CTrapWithCollider<IIHaveSphereCollider>;
using CTrapWithBoxCollider = CTrapWithCollider<IIHaveBoxCollider>;
