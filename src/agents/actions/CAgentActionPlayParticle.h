/*
 * Carries the index of an effect and whether it should run. Get writes both fields, so a reused
 * action keeps nothing of its last request.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

// Starts or stops one of the body's particle effects.
class CAgentActionPlayParticle final
    : public CPooledAgentAction<CAgentActionPlayParticle, EAgentActionType::PlayParticle> {
public:
    static CAgentActionPlayParticle* Get(CAgent* owner, int index, bool state) {
        CAgentActionPlayParticle* action = Take(owner);
        action->Index = index;
        action->State = state;
        return action;
    }

    int Index = 0;
    bool State = false;
};
