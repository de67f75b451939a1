#pragma once
#include "battle/traps/CTrapWithCollider.h"

// A round place that hurts.
class CTrapStatic : public CTrapWithSphereCollider {
    DESCRIBED(CTrapStatic)

public:
    Vec3 ColliderPosition() const override { return Position(); }
};
