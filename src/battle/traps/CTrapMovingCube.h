#pragma once
#include "battle/traps/CTrapMovingPingPong.h"

// Something heavy that knocks at each end of its rail.
class CTrapMovingCube final : public CTrapMovingPingPong {
    DESCRIBED(CTrapMovingCube)

protected:
    void GoNextPoint() override;
};
