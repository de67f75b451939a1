#pragma once
#include "battle/traps/CTrapMovingPingPong.h"

// A heavy block that makes a sound at each end of its rail.
class CTrapMovingCube final : public CTrapMovingPingPong {
    DESCRIBED(CTrapMovingCube)

protected:
    void GoNextPoint() override;
};
