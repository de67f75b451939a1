/*
 * Describes a leap from one position to another at a given speed. The flag DistanceTraveled is
 * separate from the status: setting it leaves the action running.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "platform/scene/Time.h"

// The fighter leaps to a position.
class CAgentActionJumpAi final : public CPooledAgentAction<CAgentActionJumpAi, EAgentActionType::JumpAi> {
public:
    static CAgentActionJumpAi* Get(CAgent* owner, Vec3 targetPos, Vec3 startPos, float speed) {
        CAgentActionJumpAi* action = Take(owner);
        action->TargetPos = targetPos;
        action->StartPos = startPos;
        action->Speed = speed;
        action->StartTime = Time::SinceLevelLoad();
        // Must be cleared here: Reset leaves it alone, so a reused action would begin as if its
        // distance were already covered.
        action->DistanceTraveled = false;
        return action;
    }
    void SetDistanceTraveled() { DistanceTraveled = true; }

    Vec3 TargetPos;
    Vec3 StartPos;
    float Speed = 0;
    float StartTime = 0;
    bool DistanceTraveled = false;
};
