/*
 * Tells the listeners that the hero was healed and by how much. The class does not change his
 * health itself.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

// The hero was healed.
class CAgentActionHeal final : public CPooledAgentAction<CAgentActionHeal, EAgentActionType::Heal> {
public:
    static CAgentActionHeal* Get(CAgent* owner, float healthBonus) {
        CAgentActionHeal* action = Take(owner);
        action->HealthBonus = healthBonus;
        return action;
    }

    float HealthBonus = 0;
};
