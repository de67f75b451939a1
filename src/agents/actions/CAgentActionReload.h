/*
 * Carries the time span of a reload. Get stamps StartTime itself, but FinishTime is a point in
 * level time and not a duration: a reload from 10 to 11.5 lasts 1.5 seconds.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "platform/scene/Time.h"

// The hero reloads.
class CAgentActionReload final : public CPooledAgentAction<CAgentActionReload, EAgentActionType::Reload> {
public:
    static CAgentActionReload* Get(CAgent* owner, float finishTime, bool isInstant) {
        CAgentActionReload* action = Take(owner);
        action->FinishTime = finishTime;
        action->IsInstant = isInstant;
        action->StartTime = Time::SinceLevelLoad();
        return action;
    }

    float FinishTime = 0;
    float StartTime = 0;
    bool IsInstant = false;
};
