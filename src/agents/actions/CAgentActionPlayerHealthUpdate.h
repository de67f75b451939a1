/*
 * A signal without data of its own: its type and owner are the whole message.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

class CAgentActionPlayerHealthUpdate final
    : public CPooledAgentAction<CAgentActionPlayerHealthUpdate, EAgentActionType::PlayerHealthUpdate> {
public:
    static CAgentActionPlayerHealthUpdate* Get(CAgent* owner) { return Take(owner); }
};
