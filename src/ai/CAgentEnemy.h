/*
 * Declares what enemies share: taking hits, dodging, attacking through actions and releasing
 * successors or shrapnel at death. Derived enemies adapt it through the virtual methods, and their
 * overrides call the base version to keep this behaviour. LoadBalancedUpdate relies on
 * IsUnderground to find enemies that have left the room.
 */
#pragma once
#include "ai/CAgentAi.h"

class CAgentActionChargeAi;
class CAgentActionFireAi;
enum class EProjectileId : int32_t;
enum class EAiId : int32_t;

// Base of all enemies.
class CAgentEnemy : public CAgentAi {
    DESCRIBED(CAgentEnemy)

public:
    void LoadBalancedUpdate() override;
    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;
    // Kills it immediately, even if immortal, without spawning enemies from its corpse.
    void InstaKill();
    void DoExternalDamage(int damage) override;
    void PlaySoundFromAnim(int event);
    // Forwards to the projectile collision switch, so both names control the same state.
    void SetActiveCollideWithPlayer(bool state) { SetActiveProjectileCollisions(state); }

    void OnCollisionDamageTick(IIHaveCollider& causer) override;
    void OnCollision(IIHaveCollider& causer) override;
    void OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) override;
    void OnHitZoneExplosionHit(CExplosion& explosion) override;
    SProjectileHitInfo GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) override;
    SProjectileHitInfo GetShootersExplosionDamage(CExplosion& explosion, CAgent& hitAgent) override;

    void OnBuild(BuildContext& context) override;

protected:
    void OnActionHandler(CAgentAction& action) override;
    void OnDie(float victimDamage) override;
    // A height of -1 still counts as inside, -1.5 does not. An override must return false whenever
    // the enemy may not be killed for its height.
    virtual bool IsUnderground() const { return Position().y < -1; } // has fallen through the floor

private:
    void DoCharge(CAgentActionChargeAi& action);
    void DoFire(CAgentActionFireAi& action);
    std::function<void()> FireStart(CAgentActionFireAi& action);
    void OnShotFired(int shootPoint, uint32_t sound);
    bool TryDodge();
    void UpdateShrapnels(float damage); // fires them when it dies
    void EjectShrapnel(Vec3 direction, float damage, EProjectileId shrapnel);

    std::vector<EAiId> spawnsAfterDeath; // authored: enemies that its corpse releases
    // Cleared by InstaKill and set again at each spawn.
    bool canSpawnOnDead = true;
};
