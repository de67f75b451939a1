/*
 * Steps the target along the path and turns round at either end; the flag and the index together
 * give the segment.
 */
#include "battle/traps/CTrapMovingPingPong.h"

DESCRIBE(CTrapMovingPingPong, CTrapMovingBase)
    FIELDS(moveBackwards)
END

// Restarts the path each time the room is entered.
void CTrapMovingPingPong::OnRoomActivate(bool state) {
    CTrapMovingBase::OnRoomActivate(state);
    if (!state)
        return;
    moveBackwards = false;
    targetPathIndex = 0;
    // Raises the index to 1, so the path starts at point 0.
    GoNextPoint();
}

void CTrapMovingPingPong::GoNextPoint() {
    targetPathIndex += moveBackwards ? -1 : 1;
    if (targetPathIndex >= PathLength()) {
        // With three points the targets are 1, 2, 1, 0, 1 and so on.
        targetPathIndex = PathLength() - 2;
        moveBackwards = true;
    } else if (targetPathIndex < 0) {
        targetPathIndex = 1;
        moveBackwards = false;
    }
    RecalculateTargetPositions();
}

void CTrapMovingPingPong::RecalculateTargetPositions() {
    startPos = PathPoint(targetPathIndex + (moveBackwards ? 1 : -1));
    targetPos = PathPoint(targetPathIndex);
    CTrapMovingBase::RecalculateTargetPositions();
}
