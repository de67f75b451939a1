/*
 * Describes a chase as a position and an animation speed factor. The position is a copy and does
 * not follow a moving target by itself.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

// The fighter chases a target.
class CAgentActionChaseAi final : public CPooledAgentAction<CAgentActionChaseAi, EAgentActionType::ChaseAi> {
public:
    static CAgentActionChaseAi* Get(CAgent* owner, Vec3 targetPos, float animSpeedMod) {
        CAgentActionChaseAi* action = Take(owner);
        action->TargetPos = targetPos;
        action->AnimSpeedMod = animSpeedMod;
        return action;
    }

    Vec3 TargetPos;
    float AnimSpeedMod = 0;
};
