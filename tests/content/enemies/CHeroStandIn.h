#pragma once
#include "agents/CAgent.h"
#include <set>

enum class EEnemyWeapon : int32_t;

// Replaces the hero: walks as told or steered, never dies, and counts the hits that it takes.
class CHeroStandIn final : public CAgent {
    DESCRIBED(CHeroStandIn)

public:
    void Init() override;
    float DodgeChance() const override { return 0; }
    IIHaveSphereCollider* CollisionOwner() const override;
    Vec3 Velocity() const override { return velocity; }
    SProjectileHitInfo GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) override;
    SProjectileHitInfo GetShootersExplosionDamage(CExplosion& explosion, CAgent& hittedAgent) override;

    void OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) override;
    void OnHitZoneExplosionHit(CExplosion& explosion) override;
    void OnMeleeHit(CAgent* causer, EEnemyWeapon weapon) override;
    void DoExternalDamage(int damage) override { Hurt(static_cast<float>(damage)); }
    void OnCollisionTick(IIHaveCollider& causer) override;
    void OnCollisionDamageTick(IIHaveCollider& causer) override;

    Vec3 velocity; // units per second
    int hurts = 0; // all hits
    int meleeHits = 0;
    std::set<float> wounds; // damage values of all weapons that hit, and of damage zones

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void Hurt(float damage = 0);

    bool isSteered = false; // authored: by keys or touch
};
