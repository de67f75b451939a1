#pragma once
#include "ai/CAgentAi.h"
#include "run/CUniformRandomDistribution.h"

class CAgentActionFireAi;
class CMinionInfo;
enum class EAbilityId : int32_t;

// A companion of the hero. It is immortal; its damage depends on the run.
class CAgentAlies : public CAgentAi {
    DESCRIBED(CAgentAlies)

public:
    static constexpr int BASE_NAV_AGENT_PRIORITY = 50;

    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;
    void OnReturnToPool() override;
    void OnTeleport(CAgentActionTeleport& action) override;  // also restarts its AI
    void SetActiveProjectileCollisions(bool state) override; // projectiles hit it only while it carries a shield
    void SetHealth(float, bool, bool) override {}

    static CMinionInfo& InfoOf(const CAgentAi& companion); // damage and fire rate in this run

    SProjectileHitInfo GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) override;
    SProjectileHitInfo GetShootersExplosionDamage(CExplosion& explosion, CAgent& hitAgent) override;

protected:
    void OnActionHandler(CAgentAction& action) override;
    void ShowFloatingText(float, bool) override {}

private:
    void PlayerInfoOnNewAbility(EAbilityId ability);
    SProjectileHitInfo RollDamage();
    void DoFire(CAgentActionFireAi& action);
    void BaseFire(CAgentActionFireAi& action, bool canUseBulletPlusOne, Vec3 direction, Vec3 target, float delay);

    CUniformRandomDistribution critRandom;
    static inline int currentNavAgentPriority = BASE_NAV_AGENT_PRIORITY;
};
