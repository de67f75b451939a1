/*
 * Lets other code change an animator parameter without touching the animator: the base animation
 * controller writes Value under AnimHash when the action arrives active.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

// Sets a bool parameter of the animator.
class CAgentActionSetAnimBoolValue final
    : public CPooledAgentAction<CAgentActionSetAnimBoolValue, EAgentActionType::SetAnimValue> {
public:
    static CAgentActionSetAnimBoolValue* Get(CAgent* owner, int animHash, bool value) {
        CAgentActionSetAnimBoolValue* action = Take(owner);
        action->AnimHash = animHash;
        action->Value = value;
        return action;
    }

    int AnimHash = 0;
    bool Value = false;
};
