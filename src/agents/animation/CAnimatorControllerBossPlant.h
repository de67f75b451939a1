#pragma once
#include "agents/animation/CAnimatorControllerEnemy.h"

// A boss whose roots have an animator of their own.
class CAnimatorControllerBossPlant final : public CAnimatorControllerEnemy {
    DESCRIBED(CAnimatorControllerBossPlant)

protected:
    void AgentActionHandlerOnAgentAction(CAgentAction& action) override;

private:
    Ref<Animator> bottomAnimator; // authored
};
