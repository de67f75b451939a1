#pragma once
#include "battle/grid/CGridEntry.h"
#include "battle/grid/IIHaveCollider.h"
#include "engine/CExtendedBehaviour.h"

class CAgent;

// A fighter's collider: a circle on the floor of the room.
class CAgentCollider : public CExtendedBehaviour, public IIHaveSphereCollider {
    DESCRIBED(CAgentCollider)

public:
    virtual void Init(CAgent* newOwner);
    void Register();
    void Unregister();
    virtual void OnOwnerDie(); // leaves the grid until the next collision pass

    Object* CollisionOwner() const override;
    IIHaveHitZone* HizoneOwner() const override;
    int CollisionLayer() const override { return collisionLayer; }
    void SetLayer(int layer) { collisionLayer = layer; }
    int DefaultLayer() const { return defaultLayer; }
    LayerMask CollisionLayerMask() const override { return mask; }
    Vec3 ColliderPosition() const override { return colliderPosition; }
    void UpdatePosition();
    int RadiusInNodes() const override { return radiusInNodes; }
    float Radius() const override { return radius; }
    float SqrtRadius() const { return radius * radius; }
    // When disabled, it touches no other fighter, but shots and explosions still find it in the grid.
    bool Enabled() const override { return isColliding; }
    void SetCollisionEnabled(bool state) { isColliding = state; }
    int CollisionHashCode() const override { return collisionHashCode; }

    void OnCollisionTick(IIHaveCollider& other) override;
    void OnCollisionDamageTick(IIHaveCollider& other) override;
    void OnCollision(IIHaveCollider& other) override;
    void EarlyUpdateIIHaveCollider() override;

protected:
    void OnDestroy() override;
    CAgent* Owner() const { return owner.Get(); }

    // authored
    float radius = 1;
    float groudOffset = 1; // height of the centre above the feet
    int radiusInNodes = 1;
    LayerMask mask; // layers it collides with

private:
    Ref<CAgent> owner;
    int collisionLayer = 0, defaultLayer = 0;
    Vec3 colliderPosition;
    bool isColliding = true;
    int collisionHashCode = 0;
    CGridEntry gridEntry{*this};
};
