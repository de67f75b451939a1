#pragma once
#include "platform/animation/Tweens.h"
#include <cmath>
#include <variant>
#include <vector>

// How a value of any kind is read and written.
template <class V> struct Access {
    std::function<V()> get;
    std::function<void(V)> set;
};

// A tween or a sequence as it runs.
struct TweenRun {
    enum class What : uint8_t { Value, LocalPosition, WorldPosition, Scale, Rotation, Euler, Sequence };
    enum class Stage : uint8_t { Free, Running, Ended };

    uint32_t generation = 0;
    Stage stage = Stage::Free;
    What what = What::Value;

    // as told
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
    float length = 0; // of one pass
    Ref<Object> target;
    Vec4 end;
    std::variant<std::monostate, Access<float>, Access<Vec2>, Access<Vec3>, Access<Quat>, Access<Color>> access;
    std::function<void()> done, ended;

    // as it runs
    bool isInner = false;   // a sequence moves it
    bool hasStart = false;  // the start value has been read
    int createdInFrame = 0; // frame
    double time = 0;        // since it was made
    Vec4 start, rotation;   // of a turn: its axis and radians

    // of a sequence
    struct Item {
        float at = 0;
        float length = 0;
        Tween tween;
        std::function<void()> call; // instead of a tween
        bool isPassed = false;      // in this pass
    };
    std::vector<Item> items;
    float lastAt = 0; // where the last appended one begins
    int pass = 0;
    float local = 0; // how far it has come in this pass

    double Total() const { return loops < 0 ? HUGE_VAL : delay + static_cast<double>(length) * loops; }
    bool HasLostTarget() const { return hasTarget && !target; }
    void MoveValue(double moving); // after its delay; reads the start value when it begins
    void Show(float part) const;   // the value after this part of one pass; both ends are exact
    void Put(Item item);
    void Reset(); // ready for the next use; keeps its memory

private:
    bool Turns() const;
    void ReadStart();
    float PunchAt(float part) const;
    Transform* Target() const { return static_cast<Transform*>(target.Get()); }
    Vec4 Read() const;
    void Write(const Vec4& value) const;
};
