/*
 * Gives a pause its start and length. The class does not end itself, so whoever runs the pause
 * must compare both with the level clock.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "platform/scene/Time.h"

// The fighter stands for a while.
class CAgentActionIdleAi final : public CPooledAgentAction<CAgentActionIdleAi, EAgentActionType::IdleAi> {
public:
    static CAgentActionIdleAi* Get(CAgent* owner, float duration) {
        CAgentActionIdleAi* action = Take(owner);
        action->Duration = duration;
        action->StartTime = Time::SinceLevelLoad();
        return action;
    }

    float StartTime = 0;
    float Duration = 0;
};
