#pragma once
#include "agents/animation/CAnimatorControllerEnemy.h"

// A boss whose roots move with him.
class CAnimatorControllerBossPlant final : public CAnimatorControllerEnemy {
    DESCRIBED(CAnimatorControllerBossPlant)

protected:
    void AgentActionHandlerOnAgentAction(CAgentAction& action) override;

private:
    Ref<Animator> bottomAnimator; // authored
};
