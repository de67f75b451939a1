#pragma once
#include "platform/navigation/MovingObstacle.h"
#include "platform/scene/Component.h"

// Walks towards a goal that changes each frame, round others and along the mesh. It only says how far; its owner moves
// the object.
class Avoidance final : public Component {
    DESCRIBED(Avoidance)

public:
    void SetGoal(const Vec3& goal, float speed, float maxSpeed);
    Vec3 Step(const Vec3& position, float dt); // the way of this frame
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
