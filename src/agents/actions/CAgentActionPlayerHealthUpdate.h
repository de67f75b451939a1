#pragma once
#include "agents/actions/CAgentActionFactory.h"

// The hero's health has changed.
class CAgentActionPlayerHealthUpdate final
    : public CPooledAgentAction<CAgentActionPlayerHealthUpdate, EAgentActionType::PlayerHealthUpdate> {
public:
    static CAgentActionPlayerHealthUpdate* Get(CAgent* owner) { return Take(owner); }
};
