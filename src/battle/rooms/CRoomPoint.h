#pragma once
#include "engine/CExtendedBehaviour.h"

// A place that the hero triggers by coming near: a room's exit.
class CRoomPoint : public CExtendedBehaviour {
    DESCRIBED(CRoomPoint)

public:
    float RadiusSqrt() const { return radius * radius; }

protected:
    float radius = 2; // authored
};
