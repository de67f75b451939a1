/*
 * Carries a super item and its duration to the listeners of the owner's handler. Nothing in the
 * class counts the duration down, so the action runs until somebody ends it.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "run/CInitialPlayerInfo.h"

// The super item takes effect.
class CAgentActionActivateSuperItem final
    : public CPooledAgentAction<CAgentActionActivateSuperItem, EAgentActionType::ActivateSuperItem> {
public:
    static CAgentActionActivateSuperItem* Get(CAgent* owner, CInitialPlayerInfo::SSuperItem item, float duration) {
        CAgentActionActivateSuperItem* action = Take(owner);
        action->Item = item;
        action->Duration = duration;
        return action;
    }

    // Has no default here: valid once Get has set it.
    CInitialPlayerInfo::SSuperItem Item;
    float Duration = 0;
};
