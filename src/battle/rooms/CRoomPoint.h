#pragma once
#include "engine/CExtendedBehaviour.h"

// A position that the hero triggers by coming near: a room's exit.
class CRoomPoint : public CExtendedBehaviour {
    DESCRIBED(CRoomPoint)

public:
    float RadiusSqrt() const { return radius * radius; }
    bool IsReached() const; // false if the hero is dead: he may die together with the last enemy

protected:
    float radius = 2; // authored
};
