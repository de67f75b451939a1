#pragma once
#include "agents/CAgent.h"
#include <set>

enum class EEnemyWeapon : int32_t;

// Stands in for the hero: walks as he is told or steered, never falls, and counts what would have hurt him.
class CHeroStandIn final : public CAgent {
    DESCRIBED(CHeroStandIn)

public:
    void Init() override;
    float DodgeChance() const override { return 0; }
    IIHaveSphereCollider* CollisionOwner() const override;
    Vec3 Velocity() const override { return velocity; }
    SProjectileHitInfo GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) override;
    SProjectileHitInfo GetShootersExplosionDamage(CExplosion& explosion, CAgent& hittedAgent) override;

    void OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 place) override;
    void OnHitZoneExplosionHit(CExplosion& explosion) override;
    void OnMeleeHit(CAgent* causer, EEnemyWeapon weapon) override;
    void DoExternalDamage(int damage) override { Hurt(static_cast<float>(damage)); }
    void OnCollisionTick(IIHaveCollider& causer) override;
    void OnCollisionDamageTick(IIHaveCollider& causer) override;

    Vec3 velocity; // units a second
    int hurts = 0;
    int blows = 0;          // of them
    std::set<float> wounds; // the damage of each weapon that has struck him, and of burning ground

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void Hurt(float damage = 0);

    bool isSteered = false; // authored: by keys, or by a finger that pulls
};
