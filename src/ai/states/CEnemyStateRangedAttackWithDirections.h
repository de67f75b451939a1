#pragma once
#include "ai/states/CEnemyStateRangedAttack.h"

// Fires in fixed directions, relative to the aim or to the fighter's rotation.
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
