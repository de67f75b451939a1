/*
 * Tells listeners that the hero is back and until when the revival lasts: one second of level
 * time, so from 12 it ends at 13.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "platform/scene/Time.h"

// The hero is revived.
class CAgentActionRevive final : public CPooledAgentAction<CAgentActionRevive, EAgentActionType::Revive> {
public:
    static CAgentActionRevive* Get(CAgent* owner, bool isExtraLive) {
        CAgentActionRevive* action = Take(owner);
        action->IsExtraLive = isExtraLive;
        action->EndTime = Time::SinceLevelLoad() + 1;
        return action;
    }

    float EndTime = 0;
    bool IsExtraLive = false;
};
