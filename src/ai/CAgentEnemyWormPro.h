#pragma once
#include "ai/CAgentEnemy.h"

// Slime bursts out of its corpse.
class CAgentEnemyWormPro final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyWormPro)

protected:
    void OnDie(float victimDamage) override;
};
