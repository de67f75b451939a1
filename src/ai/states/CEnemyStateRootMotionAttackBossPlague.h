#pragma once
#include "ai/states/CEnemyStateRootMotionAttack.h"

// A melee attack with a flash effect.
class CEnemyStateRootMotionAttackBossPlague final : public CEnemyStateRootMotionAttack {
    DESCRIBED(CEnemyStateRootMotionAttackBossPlague)

protected:
    void DoFire() override;
};
