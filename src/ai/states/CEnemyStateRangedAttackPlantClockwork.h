#pragma once
#include "ai/states/CEnemyStateRangedAttackWithDirections.h"

// Fires in all directions clockwise, one after the other.
class CEnemyStateRangedAttackPlantClockwork final : public CEnemyStateRangedAttackWithDirections {
    DESCRIBED(CEnemyStateRangedAttackPlantClockwork)

public:
    size_t ShootPoints() const override { return 1; }

protected:
    void SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId,
                        bool playMuzzle) override;

private:
    float originOffset = 2; // authored
};
