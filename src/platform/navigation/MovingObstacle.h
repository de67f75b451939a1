#pragma once
#include "platform/maths/Maths.h"
#include <vector>

class SceneObject;

// A moving object that agents avoid.
struct MovingObstacle {
    const SceneObject* owner = nullptr; // the object itself, which doesn't avoid this
    Vec3 position, velocity;
    float radius = 0.5f, height = 2;
    float priority = 50;
    bool isFixed = false; // never gives way

    // Its share in avoiding the other one: 0 doesn't give way, 1 does all of it.
    float ShareOfAvoidance(const MovingObstacle& other) const;
    // The desired velocity, changed so that it passes the others.
    Vec3 AvoidOthers(const Vec3& desired) const;

    static std::vector<MovingObstacle*>& All();
};
