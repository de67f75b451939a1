#pragma once
#include "agents/projectiles/CProjectileBase.h"
#include "battle/grid/CTrajectoryHitDetector.h"

class CAgent;
class IIHaveHitZone;

// A projectile that hits fighters. It can pierce them and bounce off walls; the hero's can ricochet to another enemy.
class CProjectileKinetic : public CProjectileBase {
    DESCRIBED(CProjectileKinetic)

public:
    void OnReturnToPool() override;
    void InitWithDir(const SShot& shot) override;
    void OnProjectileDestroy(bool forceKill) override;

    float DamageMod() const override; // reduced by each fighter and wall that was hit before
    Vec3 Force() const override;
    virtual void SetBouncessCount(int count) { possilbeCouncesCount = count; }
    void SetAvaliblePiercings(int count) { avaliblePiercings = count; }
    virtual void EnableAbilities(bool enable) { useAbilities = enable; }
    virtual bool CanPiercThrueEnemy() const { return true; }
    float Radius() const { return radius; }

protected:
    bool OnBeforeProjectileMove(Vec3 from, Vec3& to, float time) override;
    void OnProjectileColllisionWithGeometry(CHitzone& hitZone, const RayHit& hit, float time) override;
    // False: dodged. `canContinue`: it may hit others in the same frame.
    virtual bool TryProjectileColllisionIIhaveCollider(IIHaveCollider& collider, Vec3 hitPoint, float time,
                                                       bool& canContinue);
    virtual void OnWallBounce(const RayHit& hit);
    virtual void OnReflect() {}
    virtual void OnRicoched(CAgent& /*next*/) {} // ricochets to this fighter

    static CHitzone* GetClosestHitzoneToPoint(Vec3 point, std::span<const Ref<CHitzone>> hitZones);
    bool HasHit(CAgent* agent) const;
    void ClearHits() { hittedAgents.clear(); }

    // authored
    bool destroyOnCollisionWithIIhaveCollider = true;
    float radius = 1;
    int radiusInNodes = 1;

    int ricochedsDoneCount = 0, bouncesDoneCount = 0, piercingsDoneCount = 0;
    int possilbeCouncesCount = 0, avaliblePiercings = 0;
    bool useAbilities = true;

private:
    void HitNearestHitzone(IIHaveCollider& met, Vec3 hitPoint);
    CAgent* TryRicoched(Vec3 hitPoint); // null: no further target
    void DoOnHitAbilities(IIHaveHitZone* body, Vec3 position);
    bool IsOfHero() const;
    void ResetFlight();

    std::vector<Ref<CAgent>> hittedAgents; // since the launch or the last wall
    CTrajectoryHitDetector hitDetector;
};

// A champion's bullet.
class CProjectilePlayer final : public CProjectileKinetic {
    DESCRIBED(CProjectilePlayer)
};

// A fragment of an explosion.
class CProjectileShrapnel final : public CProjectileKinetic {
    DESCRIBED(CProjectileShrapnel)
};
