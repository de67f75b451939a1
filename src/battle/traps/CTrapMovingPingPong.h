#pragma once
#include "battle/traps/CTrapMovingBase.h"

// Moves to the end of its path and back.
class CTrapMovingPingPong : public CTrapMovingBase {
    DESCRIBED(CTrapMovingPingPong)

public:
    void OnRoomActivate(bool state) override;

protected:
    void GoNextPoint() override;
    void RecalculateTargetPositions() override;

private:
    bool moveBackwards = false;
};
