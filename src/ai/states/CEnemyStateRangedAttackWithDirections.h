#pragma once
#include "ai/states/CEnemyStateRangedAttack.h"

// Fires in fixed directions, seen from where he aims or from where he looks.
class CEnemyStateRangedAttackWithDirections : public CEnemyStateRangedAttack {
    DESCRIBED(CEnemyStateRangedAttackWithDirections)

public:
    void OnStateStart() override;

protected:
    std::optional<SAim> GetFireTarget(int projectileId) override;
    void FireAll() override;

private:
    // authored
    std::vector<float> attackDirections{0}; // degrees
    bool targetPlayer = true;
};
