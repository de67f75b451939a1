#pragma once
#include "ai/CAgentEnemy.h"

// The tank on its back fires a shell every few seconds, regardless of the current state.
class CAgentEnemyContaminator final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyContaminator)

public:
    void Init() override;
    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;
    void LoadBalancedUpdate() override;

protected:
    void OnDie(float victimDamage) override;

private:
    void GenerateNextFireTime();
    void DoFireMortar();
    Routine FireMortar();

    // authored
    float slimeProjectileFireCadency = 2; // seconds
    Ref<CParticleSystem> mortarMuzzle;

    float nextSlimeFireTime = 0; // level time
    RoutineHandle mortarRoutine;
};
