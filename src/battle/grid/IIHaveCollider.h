#pragma once
#include "platform/core/Object.h"
#include "platform/maths/Maths.h"

class IIHaveHitZone;

// Base of all colliders in a room's grid: fighters, traps, burning ground.
class IIHaveCollider {
public:
    virtual ~IIHaveCollider() = default;

    virtual Object* CollisionOwner() const = 0;                    // colliders with the same owner ignore each other
    virtual IIHaveHitZone* HizoneOwner() const { return nullptr; } // who takes the damage
    virtual int CollisionLayer() const = 0;
    virtual LayerMask CollisionLayerMask() const = 0; // layers that it collides with
    virtual Vec3 ColliderPosition() const = 0;
    virtual int RadiusInNodes() const = 0; // how far it searches around itself
    virtual float Radius() const = 0;      // for boxes: the length of a side
    virtual bool Enabled() const { return true; }
    virtual float MinTimeBetweenCollisionDamage() const { return 2; }
    virtual float MinTimebetweenCollisionEvents() const { return 0.5f; }
    virtual int CollisionHashCode() const = 0; // unique

    // Called at intervals while two colliders touch; OnCollision in every frame.
    virtual void OnCollisionTick(IIHaveCollider&) {}
    virtual void OnCollisionDamageTick(IIHaveCollider&) {}
    virtual void OnCollision(IIHaveCollider&) {}
    // Called at the start of each collision pass, to update the position in the grid.
    virtual void EarlyUpdateIIHaveCollider() {}
};

// The two shapes of colliders.
class IIHaveSphereCollider : public IIHaveCollider {};
class IIHaveBoxCollider : public IIHaveCollider {};
