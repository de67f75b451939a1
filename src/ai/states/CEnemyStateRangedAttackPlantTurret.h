#pragma once
#include "ai/states/CEnemyStateRangedAttackWithDirections.h"

// Each shot is followed by one 45 degrees to its right.
class CEnemyStateRangedAttackPlantTurret final : public CEnemyStateRangedAttackWithDirections {
    DESCRIBED(CEnemyStateRangedAttackPlantTurret)

protected:
    void SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId,
                        bool playMuzzle) override;

private:
    float delayBetweenPlantTurretShoots = 0.5f; // authored
};
