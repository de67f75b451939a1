#pragma once
#include "platform/maths/Maths.h"
#include <array>
#include <optional>

// A solid in the world: a turned box with a round margin. A capsule is a line with a margin, a plain box has none.
struct Shape {
    Vec3 center;
    std::array<Vec3, 3> axes{Vec3{1, 0, 0}, Vec3{0, 1, 0}, Vec3{0, 0, 1}};
    Vec3 half; // of the box, along its axes
    float margin = 0;

    Vec3 Reach() const; // from the center to the end of its upright bounding box
};

// An upright capsule given by its lower and upper centre.
struct Capsule {
    Vec3 low, high;
    float radius = 0;
};

// The way between a solid and a line.
struct Gap {
    float distance = 0; // below 0 inside
    Vec3 normal = {};   // away from the solid
    Vec3 point = {};    // on its surface
};
Gap Measure(const Shape& shape, const Vec3& a, const Vec3& b);

struct SweepHit {
    float fraction = 1;
    Vec3 normal = {};
    Vec3 point = {};
};
// Where a body that moves stops a finger's breadth before the solid; none when it passes.
constexpr float breadth = 0.01f;
std::optional<SweepHit> Sweep(const Shape& shape, const Capsule& body, const Vec3& way);
// Where a ray enters the solid; none when it starts inside.
std::optional<SweepHit> Enter(const Shape& shape, const Vec3& from, const Vec3& way);
