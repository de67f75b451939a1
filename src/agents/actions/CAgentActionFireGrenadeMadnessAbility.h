#pragma once
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFactory.h"

// Grenades fly in all directions.
class CAgentActionFireGrenadeMadnessAbility final
    : public CPooledAgentAction<CAgentActionFireGrenadeMadnessAbility, EAgentActionType::FireGrenadeMadnessAbility> {
public:
    static CAgentActionFireGrenadeMadnessAbility* Get(CAgent* owner, CAgent* targetAgent) {
        CAgentActionFireGrenadeMadnessAbility* action = Take(owner);
        action->TargetAgent = targetAgent;
        return action;
    }

    Ref<CAgent> TargetAgent;
};
