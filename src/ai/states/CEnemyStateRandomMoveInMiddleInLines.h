#pragma once
#include "ai/states/CEnemyStateRandomMove.h"

// Crosses the middle of the room in straight lines, alternating between horizontal and vertical.
class CEnemyStateRandomMoveInMiddleInLines final : public CEnemyStateRandomMove {
    DESCRIBED(CEnemyStateRandomMoveInMiddleInLines)

protected:
    Vec3 GetRandomPintInRoom() override;

private:
    int horizontalSteersDone = 0, verticalSteersDone = 0;
};
