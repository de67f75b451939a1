#pragma once
#include "agents/CAgent.h"

class CAgentCollider;
class CShaderEffectBehavir;

// A fighter that takes every hit and gets up again.
class CDummy final : public CAgent {
    DESCRIBED(CDummy)

public:
    void Init() override;
    void SetHealth(float newHealth, bool canInvokeDead, bool instaKill) override;
    float DodgeChance() const override { return dodgeChance; }
    IIHaveSphereCollider* CollisionOwner() const override;
    // Damage is what the projectile itself carries.
    SProjectileHitInfo GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) override;
    SProjectileHitInfo GetShootersExplosionDamage(CExplosion& explosion, CAgent& hittedAgent) override;

    void OnCollisionTick(IIHaveCollider&) override { touches++; }

    int touches = 0; // by damage zones and the like
    float dodgeChance = 0;
    SProjectileHitInfo verdict; // result of the next hits; damage 0: what the projectile carries

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnActionHandler(CAgentAction& action) override;
    void OnDebuffStart(EDebuffType type) override;
    void OnDebuffEnd(EDebuffType type) override;

private:
    Routine Fall();

    // authored
    float startHealth = 100;
    std::vector<Vec3> walk; // walks back and forth between these positions
    float speed = 3;

    Ref<CAgentCollider> body;
    Ref<CShaderEffectBehavir> looks;
    Vec3 position;
    size_t next = 0;
};
