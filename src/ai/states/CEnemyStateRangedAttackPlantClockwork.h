#pragma once
#include "ai/states/CEnemyStateRangedAttackWithDirections.h"

// Fires round the clock, one direction after the other.
class CEnemyStateRangedAttackPlantClockwork final : public CEnemyStateRangedAttackWithDirections {
    DESCRIBED(CEnemyStateRangedAttackPlantClockwork)

protected:
    void SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId,
                        bool playMuzzle) override;

private:
    float originOffset = 2; // authored
};
