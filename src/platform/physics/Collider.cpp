/*
 * Keeps colliders in step with the search trees of Colliders and computes their world shapes.
 * Enabling adds a collider and watches its transform; moves and new field values only mark it as
 * changed, and GetShape runs again at the next query.
 */
#include "platform/physics/Collider.h"
#include "platform/physics/BoxCollider.h"
#include "platform/physics/CapsuleCollider.h"
#include "platform/physics/Colliders.h"

DESCRIBE(Collider, Component)
    FIELDS(center)
END

DESCRIBE(BoxCollider, Collider)
    FIELDS(size)
END

DESCRIBE(CapsuleCollider, Collider)
    FIELDS(radius, height)
END

void Collider::OnFields() { Colliders::Change(*this); }
void Collider::OnMoved() { Colliders::Change(*this); }
void Collider::OnEnable() {
    Colliders::Add(*this);
    GetTransform().AddWatcher(*this);
}
void Collider::OnDisable() {
    GetTransform().RemoveWatcher(*this);
    Colliders::Remove(*this);
}

void Collider::SetCenter(const Vec3& newCenter) {
    center = newCenter;
    Colliders::Change(*this);
}
void BoxCollider::SetSize(const Vec3& newSize) {
    size = newSize;
    Colliders::Change(*this);
}

// Scale is the length of the matrix's axes.
static Shape Placed(const Transform& transform, const Vec3& center, Vec3& scale) {
    const Mat4& matrix = transform.ToWorld();
    Shape shape;
    shape.center = matrix.Point(center);
    for (size_t axis = 0; axis < 3; ++axis) {
        const float* column = matrix.m + axis * 4;
        Vec3 along{column[0], column[1], column[2]};
        float length = Length(along);
        scale[static_cast<int>(axis)] = length;
        // An axis scaled to nothing has no direction, so the shape's default one stays.
        if (length > 1e-6f)
            shape.axes[axis] = along / length;
    }
    return shape;
}

Shape BoxCollider::GetShape() const {
    Vec3 scale;
    Shape shape = Placed(GetTransform(), center, scale);
    // Size 2 at scale 3 gives half 3; a negative size counts as positive.
    for (int axis = 0; axis < 3; ++axis)
        shape.half[axis] = std::abs(size[axis]) * scale[axis] / 2;
    return shape;
}

Shape CapsuleCollider::GetShape() const {
    Vec3 scale;
    Shape shape = Placed(GetTransform(), center, scale);
    // Radius 0.5 and height 2 at scale 1 give margin 0.5 and half.y 2 / 2 - 0.5 = 0.5. A height
    // below twice the radius gives 0, a sphere.
    shape.margin = std::max(radius * std::max(scale.x, scale.z), 1e-3f);
    shape.half.y = std::max(height * scale.y / 2 - shape.margin, 0.0f);
    return shape;
}
