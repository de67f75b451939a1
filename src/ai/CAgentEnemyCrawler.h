#pragma once
#include "ai/CAgentEnemy.h"

class Animator;
class Particles;

// Digs himself out of the ground. Until then nobody sees or hurts him.
class CAgentEnemyCrawler final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyCrawler)

public:
    void Init() override;
    void ActivateAi(float delay) override;

private:
    Routine DigOut(float delay);

    // authored
    Ref<Particles> groundCrack, crawlerDig;

    Ref<Animator> anim; // its object is the body that one sees
    CBlockers::Hold immortalLock;
};
