#pragma once
#include "engine/CExtendedBehaviour.h"

// A circle in a damaging band in which the hero is safe.
class CBossPatternSafeZone final : public CExtendedBehaviour {
    DESCRIBED(CBossPatternSafeZone)

public:
    float Radius() const { return radius * radius; } // squared
    Vec3 Posiiton() const;

private:
    float radius = 3; // authored
};
