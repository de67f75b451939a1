#pragma once
#include "ai/CAgentEnemy.h"

// Moves underground. Its state decides when.
class CAgentEnemyDiver final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyDiver)

public:
    void Init() override;
    void OnEnemyDive(); // immortal from now on
    void OnEnemyEmerge();
    void PlayDigParticleSystem();
    void PlayCrackParticleSystem(); // shows where it will emerge

private:
    Ref<CParticleSystem> digParticleSystem; // authored

    CBlockers::Hold immortalLock;
};
