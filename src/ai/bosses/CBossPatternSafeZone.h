#pragma once
#include "engine/CExtendedBehaviour.h"

// A hole in a band, in which one can stand.
class CBossPatternSafeZone final : public CExtendedBehaviour {
    DESCRIBED(CBossPatternSafeZone)

public:
    float Radius() const { return radius * radius; } // squared
    Vec3 Posiiton() const;

private:
    float radius = 3; // authored
};
