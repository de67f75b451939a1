/*
 * Passes one target to the listeners for the whole volley. A second volley of the same owner ends
 * a running one as failed when it is added.
 */
#pragma once
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFactory.h"

// Fires three homing rockets.
class CAgentActionFireThreeRocketsAbility final
    : public CPooledAgentAction<CAgentActionFireThreeRocketsAbility, EAgentActionType::FireThreeRocketsAbility> {
public:
    static CAgentActionFireThreeRocketsAbility* Get(CAgent* owner, CAgent* targetAgent) {
        CAgentActionFireThreeRocketsAbility* action = Take(owner);
        action->TargetAgent = targetAgent;
        return action;
    }

    Ref<CAgent> TargetAgent;
};
