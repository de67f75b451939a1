#pragma once
#include "platform/maths/Maths.h"

// What the states of one fighter tell each other.
struct CBlackBoard {
    Vec3 lastStaticCollisionHitNormal; // of the obstacle into which he ran last
    Vec3 initialPosition;
    Quat initialRotation;
    bool manualMoveFailedByCollision = false;
    int attacksInRowDone = 0;
};
