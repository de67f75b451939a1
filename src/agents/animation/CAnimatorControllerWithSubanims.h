#pragma once
#include "agents/animation/CAnimatorControllerEnemy.h"

// A fighter with several heads, each of which moves by itself.
class CAnimatorControllerWithSubanims final : public CAnimatorControllerEnemy {
    DESCRIBED(CAnimatorControllerWithSubanims)

protected:
    void AgentActionHandlerOnAgentAction(CAgentAction& action) override;

private:
    // authored
    std::vector<Ref<Animator>> heads;
    bool playDeathAnim = false;
};
