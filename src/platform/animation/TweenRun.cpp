/*
 * Computes and applies the value of a single tween. MoveValue turns the time after the delay into
 * a loop and a part of it, and Show eases that part and writes the result through the transform or
 * the setter. Values of all types travel as Vec4, so one interpolation serves them, except that
 * rotations turn around an axis. The first MoveValue reads the start, on which the end and the
 * rotation may depend.
 */
#include "platform/animation/TweenRun.h"
#include <algorithm>

namespace {
Vec4 Wide(float v) { return {v, 0, 0, 0}; }
Vec4 Wide(Vec2 v) { return {v.x, v.y, 0, 0}; }
Vec4 Wide(const Vec3& v) { return {v.x, v.y, v.z, 0}; }
Vec4 Wide(const Quat& q) { return {q.x, q.y, q.z, q.w}; }
Vec4 Wide(const Color& c) { return {c.r, c.g, c.b, c.a}; }
void Narrow(const Vec4& v, float& to) { to = v.x; }
void Narrow(const Vec4& v, Vec2& to) { to = {v.x, v.y}; }
void Narrow(const Vec4& v, Vec3& to) { to = {v.x, v.y, v.z}; }
void Narrow(const Vec4& v, Quat& to) { to = {v.x, v.y, v.z, v.w}; }
void Narrow(const Vec4& v, Color& to) { to = {v.x, v.y, v.z, v.w}; }
template <class V> V As(const Vec4& v) {
    V narrow;
    Narrow(v, narrow);
    return narrow;
}

// Bit 0 stands for x, bit 1 for y and bit 2 for z: a mask of 5 sets x and z. The other axes keep
// their current value, so that another tween can move them.
Vec3 OnAxes(const Vec4& value, Vec3 now, Axes axes) {
    for (int axis = 0; axis < 3; axis++)
        if (static_cast<int>(axes) >> axis & 1)
            now[axis] = axis == 0 ? value.x : axis == 1 ? value.y : value.z;
    return now;
}

// Axis and angle in radians of the shortest rotation between two orientations.
Vec4 RotationBetween(const Quat& from, const Quat& to) {
    Quat rotation = to * Inverse(from);
    // A quaternion and its negative are the same orientation. A positive w keeps the angle within
    // half a turn: 270 degrees become 90 the other way.
    if (rotation.w < 0)
        rotation = {-rotation.x, -rotation.y, -rotation.z, -rotation.w};
    Vec3 axis = Normalized(Vec3{rotation.x, rotation.y, rotation.z});
    return {axis.x, axis.y, axis.z, 2 * std::atan2(Length(Vec3{rotation.x, rotation.y, rotation.z}), rotation.w)};
}
} // namespace

Vec4 TweenRun::Read() const {
    switch (what) {
    case What::LocalPosition:
        return Wide(Target()->LocalPosition());
    case What::WorldPosition:
        return Wide(Target()->Position());
    case What::Scale:
        return Wide(Target()->LocalScale());
    case What::Rotation:
        return Wide(Target()->LocalRotation());
    case What::Euler:
        return Wide(Target()->LocalEuler());
    default:
        return std::visit(
            []<class A>(const A& access) -> Vec4 {
                // A run without accessors reads as zeros, and Write does nothing for it.
                if constexpr (std::is_same_v<A, std::monostate>)
                    return {};
                else
                    return Wide(access.get());
            },
            access);
    }
}

void TweenRun::Write(const Vec4& value) const {
    switch (what) {
    case What::LocalPosition:
        return Target()->SetLocalPosition(OnAxes(value, Target()->LocalPosition(), axes));
    case What::WorldPosition:
        return Target()->SetPosition(OnAxes(value, Target()->Position(), axes));
    case What::Scale:
        return Target()->SetLocalScale(As<Vec3>(value));
    case What::Rotation:
        return Target()->SetLocalRotation(As<Quat>(value));
    case What::Euler:
        return Target()->SetLocalEuler(As<Vec3>(value));
    default:
        std::visit(
            [&]<class A>(const A& access) {
                if constexpr (!std::is_same_v<A, std::monostate>)
                    access.set(As<decltype(access.get())>(value));
            },
            access);
    }
}

bool TweenRun::Turns() const { return what == What::Rotation || std::holds_alternative<Access<Quat>>(access); }

// Must run only once per run, because a relative end is replaced by the absolute one. A punch
// keeps its end as the amount of displacement.
void TweenRun::ReadStart() {
    start = Read();
    hasStart = true;
    if (isPunch)
        return;
    if (!Turns()) {
        if (isRelative)
            end = start + end;
        return;
    }
    Quat from = As<Quat>(start), to = As<Quat>(end);
    if (isRelative)
        end = Wide(to = from * to);
    rotation = RotationBetween(from, to);
}

// Displacement of a punch, which swings between alternating extremes that get smaller. 1: the full amount.
float TweenRun::PunchAt(float part) const {
    // Swings are counted per second. 10 swings in 0.3 seconds give 3 legs; with an elasticity of
    // 0.5 the extremes are 0, 1, -0.33 and 0.
    int legs = swings > 0 ? std::max(2, static_cast<int>(std::lround(swings * length))) : 2;
    auto furthest = [&](int leg) {
        if (leg == 0 || leg >= legs)
            return 0.0f;
        float size = 1 - static_cast<float>(leg - 1) / static_cast<float>(legs);
        return leg % 2 ? size : -size * elasticity;
    };
    float at = part * static_cast<float>(legs);
    int leg = std::min(static_cast<int>(at), legs - 1);
    float from = furthest(leg);
    return from + (furthest(leg + 1) - from) * Eased(ease, at - static_cast<float>(leg));
}

void TweenRun::Show(float part) const {
    // Both ends write the stored values, free of rounding errors. A punch finishes where it began.
    if (part <= 0 || (isPunch && part >= 1))
        return Write(start);
    if (isPunch) {
        Vec4 away = end * PunchAt(part);
        return Write(what == What::Rotation ? Wide(As<Quat>(start) * Euler(As<Vec3>(away))) : start + away);
    }
    if (part >= 1)
        return Write(end);
    float done = Eased(ease, part);
    if (!Turns())
        return Write(start + (end - start) * done);
    // Turns by a part of the angle from the start. Eased progress may leave 0..1, as with the Back
    // kinds, and then the rotation overshoots.
    float half = rotation.w * done / 2, sine = std::sin(half);
    Quat turn{rotation.x * sine, rotation.y * sine, rotation.z * sine, std::cos(half)};
    Write(Wide(turn * As<Quat>(start)));
}

void TweenRun::MoveValue(double moving) {
    if (!hasStart)
        ReadStart();
    double pass = 0;
    float part = 1;
    if (length > 0) {
        pass = std::floor(moving / length);
        part = static_cast<float>(moving / length - pass);
    }
    // With length 2 and three loops, time 5 is pass 2 at part 0.5. Time 6 would be pass 3, so it
    // is held at the end of pass 2. Without a length, the value jumps to the end of the last loop.
    if (loops >= 0 && (pass >= loops || length <= 0)) {
        pass = loops - 1;
        part = 1;
    }
    // The last of two yoyo loops is pass 1, so part 1 becomes 0 and shows the start value.
    bool isReversed = loop == LoopKind::Yoyo && std::fmod(pass, 2) == 1;
    Show(isReversed ? 1 - part : part);
}

void TweenRun::Reset() {
    // The emptied vector keeps its capacity for the next sequence in this slot. The assignment
    // below releases the callbacks and the target.
    auto keptItems = std::move(items);
    keptItems.clear();
    uint32_t nextGeneration = generation + 1;
    *this = TweenRun();
    items = std::move(keptItems);
    generation = nextGeneration;
}

void TweenRun::Put(Item item) {
    // Inserts before the first later item, so that items with equal times keep the order in which
    // they were added.
    auto after = std::ranges::find_if(items, [&](const Item& other) { return other.at > item.at; });
    items.insert(after, std::move(item));
}
