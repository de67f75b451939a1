#pragma once
#include "ai/CAgentEnemy.h"

class Animator;
class Particles;

// Digs itself out of the ground. Until then it is invisible and immortal.
class CAgentEnemyCrawler final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyCrawler)

public:
    void Init() override;
    void ActivateAi(float delay) override;

private:
    Routine DigOut(float delay);

    // authored
    Ref<Particles> groundCrack, crawlerDig;

    Ref<Animator> anim; // its object contains the visible body
    CBlockers::Hold immortalLock;
};
