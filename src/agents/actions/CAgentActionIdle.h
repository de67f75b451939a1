/*
 * Marks the time in which the hero stands; its type and status are all it carries.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

// The hero stands.
class CAgentActionIdle final : public CPooledAgentAction<CAgentActionIdle, EAgentActionType::Idle> {
public:
    static CAgentActionIdle* Get(CAgent* owner) { return Take(owner); }
};
