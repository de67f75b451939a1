#pragma once
#include "ai/states/CEnemyStateRootMotionAttack.h"

// Fires in all directions instead of a melee attack.
class CEnemyStateRootMotionAttackJumperPro final : public CEnemyStateRootMotionAttack {
    DESCRIBED(CEnemyStateRootMotionAttackJumperPro)

protected:
    void DoFire() override;

private:
    int firesCount = 3; // authored
};
