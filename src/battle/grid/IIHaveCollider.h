#pragma once
#include "platform/core/Object.h"
#include "platform/maths/Maths.h"

class IIHaveHitZone;

// Whoever can be touched in a room: fighters, traps, burning ground.
class IIHaveCollider {
public:
    virtual ~IIHaveCollider() = default;

    virtual Object* CollisionOwner() const = 0;                    // two colliders of one owner never meet
    virtual IIHaveHitZone* HizoneOwner() const { return nullptr; } // who takes the hits
    virtual int CollisionLayer() const = 0;
    virtual LayerMask CollisionLayerMask() const = 0; // whom it notices
    virtual Vec3 ColliderPosition() const = 0;
    virtual int RadiusInNodes() const = 0; // how far it looks around itself
    virtual float Radius() const = 0;      // of a square the whole side
    virtual bool Enabled() const { return true; }
    virtual float MinTimeBetweenCollisionDamage() const { return 2; }
    virtual float MinTimebetweenCollisionEvents() const { return 0.5f; }
    virtual int CollisionHashCode() const = 0; // its own alone

    // At intervals while the two touch, and in every frame.
    virtual void OnCollisionTick(IIHaveCollider&) {}
    virtual void OnCollisionDamageTick(IIHaveCollider&) {}
    virtual void OnCollision(IIHaveCollider&) {}
    // At the start of each pass: time to file itself anew.
    virtual void EarlyUpdateIIHaveCollider() {}
};

// Each collider has one of these two shapes.
class IIHaveSphereCollider : public IIHaveCollider {};
class IIHaveBoxCollider : public IIHaveCollider {};
