/*
 * Describes a turn to a position by a point in time.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "platform/scene/Time.h"

// The fighter turns to a position.
class CAgentActionLookAtAi final : public CPooledAgentAction<CAgentActionLookAtAi, EAgentActionType::LookAtAi> {
public:
    static CAgentActionLookAtAi* Get(CAgent* owner, Vec3 targetPos, float duration) {
        CAgentActionLookAtAi* action = Take(owner);
        action->TargetPos = targetPos;
        // An end time, not a length: started at 12 with a duration of 0.5, it holds 12.5.
        action->DesiredFinishTime = Time::SinceLevelLoad() + duration;
        return action;
    }
    // Moves the goal during the turn; the finish time stays as it was.
    void UpdateTargetPos(Vec3 targetPos) { TargetPos = targetPos; }

    Vec3 TargetPos;
    float DesiredFinishTime = 0;
};
