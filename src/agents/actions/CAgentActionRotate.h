/*
 * Carries a turning speed in degrees per second, which the enemy's animation controller applies
 * each frame while the action runs.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

// The body turns on the spot.
class CAgentActionRotate final : public CPooledAgentAction<CAgentActionRotate, EAgentActionType::Rotate> {
public:
    static CAgentActionRotate* Get(CAgent* owner, float speed) {
        CAgentActionRotate* action = Take(owner);
        action->Speed = speed;
        return action;
    }

    float Speed = 0;
};
