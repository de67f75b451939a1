/*
 * Passes the storm's target to the listeners. The size and path of the ring are not stored here,
 * so they must come from whoever runs it.
 */
#pragma once
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFactory.h"

// A growing ring of blades crosses the room.
class CAgentActionFireSamuraiStorm final
    : public CPooledAgentAction<CAgentActionFireSamuraiStorm, EAgentActionType::FireSamuraiStorm> {
public:
    static CAgentActionFireSamuraiStorm* Get(CAgent* owner, CAgent* targetAgent) {
        CAgentActionFireSamuraiStorm* action = Take(owner);
        action->TargetAgent = targetAgent;
        return action;
    }

    Ref<CAgent> TargetAgent;
};
