/*
 * An oriented box whose authored size is scaled by its object's transform.
 */
#pragma once
#include "platform/physics/Collider.h"

class BoxCollider final : public Collider {
    DESCRIBED(BoxCollider)

public:
    void SetSize(const Vec3& newSize);
    Shape GetShape() const override;

private:
    // authored
    Vec3 size{1, 1, 1};
};
