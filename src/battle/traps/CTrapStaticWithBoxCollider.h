#pragma once
#include "battle/traps/CTrapWithCollider.h"

// A square that hurts; its sides lie along the room.
class CTrapStaticWithBoxCollider : public CTrapWithBoxCollider {
    DESCRIBED(CTrapStaticWithBoxCollider)

public:
    Vec3 ColliderPosition() const override { return Position(); }
};
