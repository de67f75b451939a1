#pragma once
#include "battle/traps/CTrapMovingBase.h"

// Round and round. From the last point it leaps to the first, so both lie at one place.
class CTrapMovingLoop final : public CTrapMovingBase {
    DESCRIBED(CTrapMovingLoop)

protected:
    void GoNextPoint() override;
    void RecalculateTargetPositions() override;
};
