/*
 * Passes the wolf's target to the listeners and lets go of it when the action returns to the pool.
 */
#pragma once
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFactory.h"

// Sends a wolf that homes in on an enemy.
class CAgentActionFireLoneWolf final
    : public CPooledAgentAction<CAgentActionFireLoneWolf, EAgentActionType::FireLoneWolf> {
public:
    static CAgentActionFireLoneWolf* Get(CAgent* owner, CAgent* targetAgent) {
        CAgentActionFireLoneWolf* action = Take(owner);
        action->TargetAgent = targetAgent;
        return action;
    }

    Ref<CAgent> TargetAgent;

protected:
    // Runs after the end event, so listeners can still read the target there.
    void Reset() override {
        CAgentAction::Reset();
        TargetAgent = nullptr;
    }
};
