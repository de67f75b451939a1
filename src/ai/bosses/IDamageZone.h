#pragma once
#include "platform/maths/Maths.h"

// Something of a boss that hurts on the floor. Whoever plays by himself asks where it will.
class IDamageZone {
public:
    virtual ~IDamageZone() = default;
    virtual bool WillHurt(Vec3 place, float seconds) const = 0; // somebody who stands there so much later
};
