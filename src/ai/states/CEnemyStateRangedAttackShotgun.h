#pragma once
#include "ai/states/CEnemyStateRangedAttack.h"

// Fires both barrels twice.
class CEnemyStateRangedAttackShotgun final : public CEnemyStateRangedAttack {
    DESCRIBED(CEnemyStateRangedAttackShotgun)

public:
    size_t ShootPoints() const override { return 2; }

protected:
    int ProjectilesCount() const override { return 1; } // aims once; each barrel fires `projectilesCount`
    void SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId,
                        bool playMuzzle) override;
};
