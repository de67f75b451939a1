#pragma once
#include "platform/scene/Component.h"

// Moves its object at constant speed, ignoring collisions, for props that fly through the scene.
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
    Vec3 velocity; // units per second
};
