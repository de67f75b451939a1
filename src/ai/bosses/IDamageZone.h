#pragma once
#include "platform/maths/Maths.h"

// A part of a boss that damages an area of the floor. Used by bots to avoid it.
class IDamageZone {
public:
    virtual ~IDamageZone() = default;
    // Whether the position will be damaged in that many seconds.
    virtual bool WillHurt(Vec3 position, float seconds) const = 0;
};
