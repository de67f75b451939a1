#pragma once
#include "platform/maths/Maths.h"
#include <array>
#include <optional>

// A collider in world space: a rotated box with a round margin. A capsule is a line with a margin; a box has no margin.
struct Shape {
    Vec3 center;
    std::array<Vec3, 3> axes{Vec3{1, 0, 0}, Vec3{0, 1, 0}, Vec3{0, 0, 1}};
    Vec3 half; // half the size of the box along its axes
    float margin = 0;

    Vec3 Reach() const; // half the size of its axis-aligned bounding box
};

// An upright capsule, given by the centres of its lower and upper end.
struct Capsule {
    Vec3 low, high;
    float radius = 0;
};

// The shortest distance between a shape and a line segment.
struct Gap {
    float distance = 0; // negative if they overlap
    Vec3 normal = {};   // points away from the shape
    Vec3 point = {};    // on the surface of the shape
};
Gap Measure(const Shape& shape, const Vec3& a, const Vec3& b);

struct SweepHit {
    float fraction = 1;
    Vec3 normal = {};
    Vec3 point = {};
};
// Where the moving capsule must stop, `skinWidth` before the shape; none if it misses.
constexpr float skinWidth = 0.01f;
std::optional<SweepHit> Sweep(const Shape& shape, const Capsule& body, const Vec3& displacement);
// Where a ray enters the shape; none if it misses or starts inside.
std::optional<SweepHit> Enter(const Shape& shape, const Vec3& from, const Vec3& ray);
