#pragma once
#include "platform/animation/Tweens.h"
#include <cmath>
#include <variant>
#include <vector>

// Getter and setter of a tweened value.
template <class V> struct Access {
    std::function<V()> get;
    std::function<void(V)> set;
};

// Runtime state of a tween or sequence.
struct TweenRun {
    enum class What : uint8_t { Value, LocalPosition, WorldPosition, Scale, Rotation, Euler, Sequence };

    uint32_t generation = 1;
    bool hasEnded = false;
    What what = What::Value;

    // options
    EaseKind ease = EaseKind::OutQuad;
    LoopKind loop = LoopKind::Restart;
    Axes axes = Axes::XYZ;
    bool realTime = false;
    bool isRelative = false;
    bool isPunch = false;
    bool hasTarget = false;
    int loops = 1;
    int swings = 0;
    float elasticity = 0;
    float delay = 0;
    float length = 0; // of one loop
    Ref<Object> target;
    Vec4 end;
    std::variant<std::monostate, Access<float>, Access<Vec2>, Access<Vec3>, Access<Quat>, Access<Color>> access;
    std::function<void()> done, ended;

    // progress
    bool isInner = false;  // part of a sequence
    bool hasStart = false; // the start value was read
    int createdInFrame = 0;
    double time = 0;      // since its creation
    Vec4 start, rotation; // rotation: axis and angle in radians

    // only for sequences
    struct Item {
        float at = 0;
        float length = 0;
        Tween tween;
        std::function<void()> call; // replaces the tween
        bool isPassed = false;      // in the current loop
    };
    std::vector<Item> items;
    int pass = 0;
    float local = 0; // time in the current loop

    double Total() const { return loops < 0 ? HUGE_VAL : delay + static_cast<double>(length) * loops; }
    bool HasLostTarget() const { return hasTarget && !target; }
    void MoveValue(double moving); // `moving`: time after the delay. The first call reads the start value.
    void Show(float part) const;   // sets the value at this part of a loop; exact at both ends
    void Put(Item item);
    void Reset(); // for the next tween in this slot; keeps its memory

private:
    bool Turns() const;
    void ReadStart();
    float PunchAt(float part) const;
    Transform* Target() const { return static_cast<Transform*>(target.Get()); }
    Vec4 Read() const;
    void Write(const Vec4& value) const;
};
