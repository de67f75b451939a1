#pragma once
#include "ai/states/CEnemyStateRootMotionAttack.h"

// Where others strike, shots leave him all round.
class CEnemyStateRootMotionAttackJumperPro final : public CEnemyStateRootMotionAttack {
    DESCRIBED(CEnemyStateRootMotionAttackJumperPro)

protected:
    void DoFire() override;

private:
    int firesCount = 3; // authored
};
