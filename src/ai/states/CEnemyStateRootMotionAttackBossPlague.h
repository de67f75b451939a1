#pragma once
#include "ai/states/CEnemyStateRootMotionAttack.h"

// A blow with a flash.
class CEnemyStateRootMotionAttackBossPlague final : public CEnemyStateRootMotionAttack {
    DESCRIBED(CEnemyStateRootMotionAttackBossPlague)

protected:
    void DoFire() override;
};
