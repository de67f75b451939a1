#pragma once
#include "battle/traps/CTrapMovingBase.h"

// Moves in a closed loop. The last point must be at the same position as the first.
class CTrapMovingLoop final : public CTrapMovingBase {
    DESCRIBED(CTrapMovingLoop)

protected:
    void GoNextPoint() override;
    void RecalculateTargetPositions() override;
};
