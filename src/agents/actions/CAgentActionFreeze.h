/*
 * Records when a freeze starts and how long it lasts.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

class CAgentActionFreeze final : public CPooledAgentAction<CAgentActionFreeze, EAgentActionType::Freeze> {
public:
    static CAgentActionFreeze* Get(CAgent* owner, float startTime, float duration) {
        CAgentActionFreeze* action = Take(owner);
        /* Given by the caller, not read from the clock here, so it must use the same clock as the
           code that checks it. */
        action->StartTime = startTime;
        action->Duration = duration;
        return action;
    }

    float StartTime = 0;
    float Duration = 0;
};
