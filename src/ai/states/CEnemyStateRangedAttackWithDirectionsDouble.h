/*
 * Changes only how a single shot is sent; the aiming and the directions stay those of the base
 * class.
 */
#pragma once
#include "ai/states/CEnemyStateRangedAttackWithDirections.h"

// Fires two shots in each direction.
class CEnemyStateRangedAttackWithDirectionsDouble final : public CEnemyStateRangedAttackWithDirections {
    DESCRIBED(CEnemyStateRangedAttackWithDirectionsDouble)

protected:
    // The base class's FireAll calls this once for each projectile and direction.
    void SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId,
                        bool playMuzzle) override;

private:
    float delayBetweenDoubleShoot = 0.1f; // authored
};
