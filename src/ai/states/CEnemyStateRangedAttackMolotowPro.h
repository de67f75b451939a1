/*
 * Declares a throwing attack with its own update, which uses shoot points 0 and 1.
 */
#pragma once
#include "ai/states/CEnemyStateRangedAttackBalistics.h"

// Throws one bottle with each hand.
class CEnemyStateRangedAttackMolotowPro final : public CEnemyStateRangedAttackBalistics {
    DESCRIBED(CEnemyStateRangedAttackMolotowPro)

public:
    void OnStateUpdate(int frame) override;
    size_t ShootPoints() const override { return 2; }
};
