#pragma once
#include "battle/traps/CTrapWithCollider.h"

// A dangerous circle on the floor.
class CTrapStatic : public CTrapWithSphereCollider {
    DESCRIBED(CTrapStatic)

public:
    Vec3 ColliderPosition() const override { return Position(); }
};
