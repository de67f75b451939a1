#pragma once
#include "ai/states/CEnemyStateRandomMove.h"

// Crosses the middle of the room in straight lines, now along it and now across.
class CEnemyStateRandomMoveInMiddleInLines final : public CEnemyStateRandomMove {
    DESCRIBED(CEnemyStateRandomMoveInMiddleInLines)

protected:
    Vec3 GetRandomPintInRoom() override;

private:
    int horizontalSteersDone = 0, verticalSteersDone = 0;
};
