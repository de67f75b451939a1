/*
 * Ties the hero's target to a time for the next shot. Get fills both before the action is added,
 * so listeners can read them at its start event.
 */
#pragma once
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFactory.h"

// The hero has a target.
class CAgentActionAttack final : public CPooledAgentAction<CAgentActionAttack, EAgentActionType::Attack> {
public:
    static CAgentActionAttack* Get(CAgent* owner, float nextFireTime, CAgent* target) {
        CAgentActionAttack* action = Take(owner);
        action->NextFireTime = nextFireTime;
        action->Target = target;
        return action;
    }

    float NextFireTime = 0;
    Ref<CAgent> Target;
};
