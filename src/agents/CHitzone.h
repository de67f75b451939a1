#pragma once
#include "agents/IIHaveHitZone.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"

class CProjectileBase;
class Collider;
struct RayHit;

// A hitbox. Sits beside the collider that stops projectiles.
class CHitzone : public CExtendedBehaviour {
    DESCRIBED(CHitzone)

public:
    static CHitzone* Of(const Collider& collider); // null: projectiles pass through

    virtual void SetHitZone(IIHaveHitZone* newOwner) { hitZoneOwner = newOwner; }
    virtual void Init(IIHaveHitZone* newOwner) { hitZoneOwner = newOwner; }
    virtual void OnHit(const RayHit& hit, CProjectileBase& projectile);
    virtual void DoImpactParticle(Vec3 position, Vec3 normal); // with its sound

    IIHaveHitZone* HitZoneOwner() const { return hitZoneOwner.Get(); } // who takes the damage; may be null
    float DamageMultiplicator() const { return damageMultiplicator; }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    // authored
    float damageMultiplicator = 1;             // not used
    std::vector<SBundleLink> specialHitEffect; // one of them plays at each hit
    bool doHitEffects = true;

    Ref<IIHaveHitZone> hitZoneOwner;
};
