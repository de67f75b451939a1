/*
 * Distance, sweep and ray tests against a box with a round margin. Measure and Enter turn their
 * input into the shape's own axes, where the box is axis-aligned and centred on the origin, and
 * turn the results back. Sweep calls Measure repeatedly to approach the shape, while Enter solves
 * for the contact directly, with separate formulas for boxes and capsules.
 */
#include "platform/physics/Shape.h"

namespace {
// Dot products undo the rotation only if the axes are perpendicular unit vectors.
Vec3 ToLocal(const Shape& shape, const Vec3& v) {
    return {Dot(v, shape.axes[0]), Dot(v, shape.axes[1]), Dot(v, shape.axes[2])};
}
Vec3 ToWorld(const Shape& shape, const Vec3& v) {
    return shape.axes[0] * v.x + shape.axes[1] * v.y + shape.axes[2] * v.z;
}
Vec3 OffsetFromBox(const Vec3& p, const Vec3& half) {
    return {p.x - std::clamp(p.x, -half.x, half.x), p.y - std::clamp(p.y, -half.y, half.y),
            p.z - std::clamp(p.z, -half.z, half.z)};
}

// The parameter t of the point on a + t·line that is nearest to the box. The distance first falls, then rises; its
// slope is linear between two faces.
float NearestParameter(const Vec3& a, const Vec3& line, const Vec3& half) {
    auto slope = [&](float t) { return Dot(OffsetFromBox(a + line * t, half), line); };
    float low = 0, high = 1, slopeLow = slope(0), slopeHigh = slope(1);
    if (slopeLow >= 0)
        return 0;
    if (slopeHigh <= 0)
        return 1;
    // Narrows low..high at the face crossings until the slope is linear in between. For half (1,
    // 1, 1), a (3, 0, 0) and line (-2, 4, 0) the slopes start at -4 and 12; the face y = 1 at t =
    // 0.25 has slope -3 and becomes low, so the result is 0.25 + 0.75 * 3 / 15 = 0.4.
    for (int axis = 0; axis < 3; ++axis) {
        if (line[axis] == 0)
            continue;
        for (float face : {-half[axis], half[axis]}) {
            float t = (face - a[axis]) / line[axis];
            if (t <= low || t >= high)
                continue;
            if (float s = slope(t); s < 0) {
                low = t;
                slopeLow = s;
            } else {
                high = t;
                slopeHigh = s;
            }
        }
    }
    return low + (high - low) * -slopeLow / (slopeHigh - slopeLow);
}

std::optional<SweepHit> EnterBox(const Vec3& from, const Vec3& ray, const Vec3& half) {
    // The latest entry and the earliest exit over the three axes bound the part of the ray inside
    // the box. `enter` begins below 0, so that a start inside, whose entries lie behind it, is
    // rejected.
    float enter = -1, leave = 1;
    int face = 0;
    for (int axis = 0; axis < 3; ++axis) {
        if (ray[axis] == 0) {
            if (std::abs(from[axis]) > half[axis])
                return std::nullopt;
            continue;
        }
        float side = ray[axis] > 0 ? half[axis] : -half[axis];
        float first = (-side - from[axis]) / ray[axis];
        if (first > enter) {
            enter = first;
            face = axis;
        }
        leave = std::min(leave, (side - from[axis]) / ray[axis]);
    }
    if (enter < 0 || enter > leave)
        return std::nullopt;
    SweepHit touch{enter, {}, from + ray * enter};
    touch.normal[face] = ray[face] > 0 ? -1.0f : 1.0f;
    return touch;
}

// The capsule's axis is the y axis.
std::optional<SweepHit> EnterCapsule(const Vec3& from, const Vec3& ray, float half, float radius) {
    auto distance = [&](const Vec3& p) { return p - Vec3{0, std::clamp(p.y, -half, half), 0}; };
    if (SqrLength(distance(from)) < radius * radius)
        return std::nullopt;
    // The first t with |p + t·v| = radius, or a negative number.
    auto meet = [&](const Vec3& p, const Vec3& v) {
        float a = Dot(v, v), b = Dot(p, v), c = Dot(p, p) - radius * radius;
        float root = b * b - a * c;
        return a > 0 && root >= 0 ? (-b - std::sqrt(root)) / a : -1;
    };
    // First the endless cylinder, seen from above. For a vertical ray meet returns -1 here, and
    // the spheres decide.
    float t = meet({from.x, 0, from.z}, {ray.x, 0, ray.z});
    if (float y = from.y + ray.y * t; t < 0 || std::abs(y) > half) {
        // Missed the cylinder: try the two spheres.
        float above = meet(from - Vec3{0, half, 0}, ray), below = meet(from + Vec3{0, half, 0}, ray);
        t = above < 0 ? below : below < 0 ? above : std::min(above, below);
    }
    if (t < 0 || t > 1)
        return std::nullopt;
    Vec3 point = from + ray * t;
    return SweepHit{t, Normalized(distance(point)), point};
}
} // namespace

// Each half axis adds the absolute values of its world components: a cube with half 1, turned 45°
// around y, reaches 0.71 + 0.71 = 1.41 along x.
Vec3 Shape::Reach() const {
    Vec3 reach{margin, margin, margin};
    for (int axis = 0; axis < 3; ++axis)
        for (int i = 0; i < 3; ++i)
            reach[i] += std::abs(axes[static_cast<size_t>(axis)][i]) * half[axis];
    return reach;
}

Gap Measure(const Shape& shape, const Vec3& a, const Vec3& b) {
    Vec3 from = ToLocal(shape, a - shape.center), line = ToLocal(shape, b - a);
    Vec3 nearest = from + line * NearestParameter(from, line, shape.half);
    Vec3 away = OffsetFromBox(nearest, shape.half);
    float distance = Length(away);
    if (distance > 1e-5f) {
        away /= distance;
    } else {
        // Overlapping: leave through the face with the shortest distance.
        distance = -1e30f;
        Vec3 to = from + line;
        for (int axis = 0; axis < 3; ++axis)
            for (float side : {1.0f, -1.0f}) {
                // The end deeper behind this face decides, as the whole segment has to get out.
                // With half 1 and both ends at x = 0.8, +x gives -0.2 and -x gives -1.8; the
                // greatest value is the shortest way out.
                float depth = std::min(from[axis] * side, to[axis] * side) - shape.half[axis];
                if (depth > distance) {
                    distance = depth;
                    away = {};
                    away[axis] = side;
                }
            }
    }
    Vec3 normal = ToWorld(shape, away);
    Vec3 surface = ToWorld(shape, nearest) + shape.center - normal * (distance - shape.margin);
    return {distance - shape.margin, normal, surface};
}

std::optional<SweepHit> Sweep(const Shape& shape, const Capsule& body, const Vec3& displacement) {
    float length = Length(displacement), fraction = 0;
    // Two convex shapes are separated by a plane. Repeatedly advance to that plane until they touch.
    for (int i = 0; i < 32; ++i) {
        Vec3 moved = displacement * fraction;
        Gap gap = Measure(shape, body.low + moved, body.high + moved);
        float room = gap.distance - body.radius - skinWidth;
        float closing = -Dot(gap.normal, displacement);
        // Moving away or along the shape is no hit, even if they overlap already. This also covers
        // a zero displacement and keeps the divisor below positive.
        if (closing <= length * 1e-4f)
            return std::nullopt;
        if (room <= 1e-4f)
            return SweepHit{fraction, gap.normal, gap.point};
        // The shape lies behind the plane, so this step can't pass it. With a gap of 2, radius 0.5
        // and a head-on displacement of 4, room is 1.49 and the fraction grows by 0.3725.
        fraction += room / closing;
        if (fraction >= 1)
            return std::nullopt;
    }
    // Not close enough after all steps: stop at the fraction reached rather than report a miss.
    Vec3 moved = displacement * fraction;
    Gap gap = Measure(shape, body.low + moved, body.high + moved);
    return SweepHit{fraction, gap.normal, gap.point};
}

std::optional<SweepHit> Enter(const Shape& shape, const Vec3& from, const Vec3& ray) {
    Vec3 start = ToLocal(shape, from - shape.center), inside = ToLocal(shape, ray);
    // The capsule test reads only half.y, so a shape with a margin must have no width in x and z.
    auto touch = shape.margin > 0 ? EnterCapsule(start, inside, shape.half.y, shape.margin)
                                  : EnterBox(start, inside, shape.half);
    if (touch) {
        touch->normal = ToWorld(shape, touch->normal);
        touch->point = from + ray * touch->fraction;
    }
    return touch;
}
