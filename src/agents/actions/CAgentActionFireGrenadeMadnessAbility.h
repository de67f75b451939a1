/*
 * Passes the target of a grenade throw to the listeners. One action stands for the whole throw, so
 * its success or failure says nothing about a single grenade.
 */
#pragma once
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFactory.h"

// Throws three grenades: at an enemy and to both sides.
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
