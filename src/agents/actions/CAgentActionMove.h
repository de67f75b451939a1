/*
 * Marks the time in which the hero walks; it carries no goal or speed.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

// The hero walks.
class CAgentActionMove final : public CPooledAgentAction<CAgentActionMove, EAgentActionType::Move> {
public:
    static CAgentActionMove* Get(CAgent* owner) { return Take(owner); }
};
