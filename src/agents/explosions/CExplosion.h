#pragma once
#include "agents/explosions/EExplosionDebuff.h"
#include "battle/grid/CRoomGrid.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"

class CAgent;
class IIHaveHitZone;

// An explosion: hits each collider within its radius once, and shakes the camera if the hero is near.
class CExplosion : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CExplosion)

public:
    virtual void Explode(Vec3 newPosition, Vec3 normal, CAgent* shooter, float newDamage, float radius,
                         float impactForce, float cameraShakeRadius, float shakeForce, float shakeDuration,
                         LayerMask collisionLayerMask, bool playSound = true);

    // Read by the victim's damage rules.
    CAgent* Owner() const { return owner.Get(); }
    void SetOwner(CAgent* newOwner);
    float Damage() const { return damage; }
    void SetDamage(float newDamage) { damage = newDamage; }
    float Force() const { return force; }
    void SetForce(float newForce) { force = newForce; }
    Vec3 Position() const { return position; }
    void SetPosition(Vec3 newPosition) { position = newPosition; }
    EExplosionDebuff ExplosionDebuff() const { return explosionDebuff; }
    bool CritDamage() const { return critDamage; }
    bool DealDamage() const { return dealDamage; }
    virtual bool DoExplosionDamage() const { return true; } // false: visual only

    void OnPoolInit() override {}
    void OnReturnToPool() override { owner = nullptr; }
    void OnGetFromPool() override {}

protected:
    virtual void PlaySound() = 0;
    void UpdateCameraShake(Vec3 explosionPos, float cameraShakeRadius, float shakeForce, float shakeDuration);

    // authored
    EExplosionDebuff explosionDebuff = EExplosionDebuff::None;
    bool critDamage = true; // the hero's explosions can be critical
    bool dealDamage = true; // false: the hero's explosions do no damage

private:
    void FindVictims(float radius, LayerMask layers);

    Ref<CAgent> owner;
    float damage = 0;
    float force = 0;
    Vec3 position;
    std::vector<Ref<IIHaveHitZone>> hittedAgents;
};
