#pragma once
#include "ai/CAgentEnemy.h"

// Swims through the ground. His state says when.
class CAgentEnemyDiver final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyDiver)

public:
    void Init() override;
    void OnEnemyDive(); // nobody can hurt him from now on
    void OnEnemyEmerge();
    void PlayDigParticleSystem();
    void PlayCrackParticleSystem(); // shows where he will come up

private:
    Ref<CParticleSystem> digParticleSystem; // authored

    CBlockers::Hold immortalLock;
};
