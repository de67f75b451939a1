#pragma once
#include "platform/physics/Collider.h"

// Its axis is the object's own y axis.
class CapsuleCollider final : public Collider {
    DESCRIBED(CapsuleCollider)

public:
    Shape GetShape() const override;

private:
    // authored
    float radius = 0.5f;
    float height = 2; // including the round ends
};
