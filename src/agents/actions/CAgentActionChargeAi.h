/*
 * Describes a charge by its goal and by limits in time and distance. The class stores the limits
 * without checking them; whoever runs the charge compares them and ends the action.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "platform/scene/Time.h"

// The fighter charges at a position.
class CAgentActionChargeAi final : public CPooledAgentAction<CAgentActionChargeAi, EAgentActionType::ChargeAi> {
public:
    static CAgentActionChargeAi* Get(CAgent* owner, Vec3 targetPos, float duration, float maxDistance) {
        CAgentActionChargeAi* action = Take(owner);
        action->TargetPos = targetPos;
        action->Duration = duration;
        action->MaxDistance = maxDistance;
        // The clock is read here, not when the action is added.
        action->StartTime = Time::SinceLevelLoad();
        return action;
    }

    Vec3 TargetPos;
    float Duration = 0;
    float StartTime = 0;
    float MaxDistance = 0;
};
