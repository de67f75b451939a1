#pragma once
#include "platform/navigation/MovingObstacle.h"
#include "platform/scene/Component.h"

// Follows a goal that may change every frame, avoids others and stays on the navigation mesh. It only computes the
// movement; its owner moves the object.
class Avoidance final : public Component {
    DESCRIBED(Avoidance)

public:
    void SetGoal(const Vec3& goal, float speed, float maxSpeed);
    Vec3 Step(const Vec3& position, float dt); // the displacement in this frame
    Vec2 ToPlane(const Vec3& point) const { return {point.x, point.z}; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    // authored
    float radius = 0.5f;
    float height = 2;

    MovingObstacle self;
    Vec3 goal;
    float speed = 0, maxSpeed = 0;
};
