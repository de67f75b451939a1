#pragma once
#include "battle/traps/CTrapWithCollider.h"

// A dangerous square on the floor, parallel to the room.
class CTrapStaticWithBoxCollider : public CTrapWithBoxCollider {
    DESCRIBED(CTrapStaticWithBoxCollider)

public:
    Vec3 ColliderPosition() const override { return Position(); }
};
