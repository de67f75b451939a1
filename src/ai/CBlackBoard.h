#pragma once
#include "platform/maths/Maths.h"

// Data that the states of one fighter share.
struct CBlackBoard {
    Vec3 lastStaticCollisionHitNormal; // normal of the last obstacle it hit
    Vec3 initialPosition;
    Quat initialRotation;
    bool manualMoveFailedByCollision = false;
    int attacksInRowDone = 0;
};
