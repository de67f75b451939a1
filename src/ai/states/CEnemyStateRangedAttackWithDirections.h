#pragma once
#include "ai/states/CEnemyStateRangedAttack.h"

// Fires in fixed directions, seen from where he aims or from where he looks.
class CEnemyStateRangedAttackWithDirections : public CEnemyStateRangedAttack {
    DESCRIBED(CEnemyStateRangedAttackWithDirections)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;

protected:
    std::optional<SAim> GetFireTarget(int projectileId) override;

private:
    void FireAround();

    // authored
    std::vector<float> attackDirections{0}; // degrees
    bool targetPlayer = true;
};
