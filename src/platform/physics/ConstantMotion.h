#pragma once
#include "platform/scene/Component.h"

// Moves its object at a steady pace and meets nothing: props that fly through the picture.
class ConstantMotion final : public Component {
    DESCRIBED(ConstantMotion)

public:
    const Vec3& Velocity() const { return velocity; }
    void SetVelocity(const Vec3& newVelocity) { velocity = newVelocity; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    // authored
    Vec3 velocity; // units a second
};
