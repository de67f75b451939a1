#pragma once
#include "platform/maths/Maths.h"
#include <vector>

class SceneObject;

// Somebody whom others walk round.
struct MovingObstacle {
    const SceneObject* owner = nullptr; // does not get in its own way
    Vec3 place, velocity;
    float radius = 0.5f, height = 2;
    float priority = 50;
    bool isFixed = false; // stands where its object stands

    // The share of a sidestep that is its own when it meets another.
    float Yields(const MovingObstacle& other) const;
    // The velocity that it wants, turned so that it passes the others.
    Vec3 StepAside(const Vec3& wish) const;

    static std::vector<MovingObstacle*>& All();
};
