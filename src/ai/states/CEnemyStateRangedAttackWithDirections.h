#pragma once
#include "ai/states/CEnemyStateRangedAttack.h"

// Fires in fixed directions, relative to the aim or to the fighter's rotation. The shots start at the first shoot
// point, and the muzzle flash appears at the second one, so the fighter needs both.
class CEnemyStateRangedAttackWithDirections : public CEnemyStateRangedAttack {
    DESCRIBED(CEnemyStateRangedAttackWithDirections)

public:
    void OnStateStart() override;
    size_t ShootPoints() const override { return 2; }

protected:
    std::optional<SAim> GetFireTarget(int projectileId) override;
    void FireAll() override;

private:
    // authored
    std::vector<float> attackDirections{0}; // degrees
    bool targetPlayer = true;
};
