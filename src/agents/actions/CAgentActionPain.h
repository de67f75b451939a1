/*
 * Tells the listeners how much damage the hero took and whether to show it on the screen. The
 * class does not subtract any health itself.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

// The hero was hurt.
class CAgentActionPain final : public CPooledAgentAction<CAgentActionPain, EAgentActionType::Pain> {
public:
    static CAgentActionPain* Get(CAgent* owner, float damage, bool doPainFlash) {
        CAgentActionPain* action = Take(owner);
        action->Damage = damage;
        action->DoPaianFlash = doPainFlash;
        return action;
    }

    float Damage = 0;
    bool DoPaianFlash = false; // flashes the screen red
};
