/*
 * Describes a walk as a goal and an animation speed factor. The class does not detect the arrival,
 * so whoever moves the fighter ends the action.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

// The fighter walks to a position.
class CAgentActionMoveAi final : public CPooledAgentAction<CAgentActionMoveAi, EAgentActionType::MoveAi> {
public:
    static CAgentActionMoveAi* Get(CAgent* owner, Vec3 targetPos, float animSpeedMod) {
        CAgentActionMoveAi* action = Take(owner);
        action->TargetPos = targetPos;
        action->AnimSpeedMod = animSpeedMod;
        return action;
    }

    Vec3 TargetPos;
    float AnimSpeedMod = 0;
};
