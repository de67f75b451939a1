/*
 * Chooses the segments of a closed path and lets the base time them.
 */
#include "battle/traps/CTrapMovingLoop.h"

DESCRIBE(CTrapMovingLoop, CTrapMovingBase)
END

void CTrapMovingLoop::GoNextPoint() {
    // With four points the targets are 1, 2, 3, 1; target 0 would need a point before it.
    if (++targetPathIndex >= PathLength())
        targetPathIndex = 1;
    RecalculateTargetPositions();
}

void CTrapMovingLoop::RecalculateTargetPositions() {
    startPos = PathPoint(targetPathIndex - 1);
    targetPos = PathPoint(targetPathIndex);
    CTrapMovingBase::RecalculateTargetPositions();
}
