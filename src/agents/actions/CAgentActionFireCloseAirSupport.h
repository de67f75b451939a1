/*
 * Passes the target of an air strike to the listeners. It holds no positions of shells, so whoever
 * carries out the strike must choose them.
 */
#pragma once
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFactory.h"

// Shells fall on an enemy and around him.
class CAgentActionFireCloseAirSupport final
    : public CPooledAgentAction<CAgentActionFireCloseAirSupport, EAgentActionType::FireCloseAirSupport> {
public:
    static CAgentActionFireCloseAirSupport* Get(CAgent* owner, CAgent* targetAgent) {
        CAgentActionFireCloseAirSupport* action = Take(owner);
        action->TargetAgent = targetAgent;
        return action;
    }

    Ref<CAgent> TargetAgent;
};
