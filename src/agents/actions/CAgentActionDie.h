#pragma once
#include "agents/actions/CAgentActionFactory.h"

// Runs as long as the fighter is dead.
class CAgentActionDie final : public CPooledAgentAction<CAgentActionDie, EAgentActionType::Die> {
public:
    static CAgentActionDie* Get(CAgent* owner, float victimDamage) {
        CAgentActionDie* action = Take(owner);
        action->VictimDamage = victimDamage;
        return action;
    }

    float VictimDamage = 0; // damage of the killing hit
};
