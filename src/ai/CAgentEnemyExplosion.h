#pragma once
#include "ai/CAgentEnemy.h"
#include "data/ids/EEnemyWeapon.h"

class ClipPlayer;

// Doesn't die at 0 health: a ring shows the range of its explosion, then it explodes.
class CAgentEnemyExplosion final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyExplosion)

public:
    void Init() override;
    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;
    void OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) override;
    void SetHealth(float newHealth, bool canInvokeDead, bool instaKill) override;
    void OnBuild(BuildContext& context) override;

protected:
    bool ShouldBeDead() const override { return false; }
    bool AcceptsStates() const override { return !lockDeath && CAgentEnemy::AcceptsStates(); }
    bool IsUnderground() const override { return !lockDeath && CAgentEnemy::IsUnderground(); }
    Routine DoDestroyBody() override;

private:
    Routine CountDown();
    void Explode();

    // authored
    Ref<ClipPlayer> countdownCircle; // the ring; its clip plays once during the countdown
    EEnemyWeapon weaponId = EEnemyWeapon::ZombieExplosion;
    float explosionDelay = 2.2f;

    CBlockers::Hold immortalityLock;
    bool lockDeath = false; // the countdown is running
};
