#pragma once
#include "ai/states/CEnemyStateRangedAttack.h"

// Throws at the ground just in front of the hero.
class CEnemyStateRangedAttackBalistics : public CEnemyStateRangedAttack {
    DESCRIBED(CEnemyStateRangedAttackBalistics)

protected:
    std::optional<SAim> GetFireTarget(int projectileId) override;
};
