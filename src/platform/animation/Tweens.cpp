/*
 * Starts, finishes and stops tweens by passing the work to the one TweenEngine. The functions that
 * create a tween pack the end value into a Vec4, let the engine make a run for it and, where more
 * is needed, look that run up with Find to add accessors, axes or punch settings before they
 * return the handle. The functions that stop or complete tweens go through the engine's runs with
 * ForEach and pick them by target. All state is in the engine.
 */
#include "platform/animation/Tweens.h"
#include "platform/animation/TweenEngine.h"

namespace {
using What = TweenRun::What;

// V is deduced from both functions, so the getter and the setter must agree on the type. Both are
// taken by reference and moved from; the caller must not use them afterwards.
template <class V>
Tween Make(Object* target, std::function<V()>& get, std::function<void(V)>& set, const Vec4& end, float seconds) {
    Tween tween = TweenEngine::Get().Make(target, What::Value, end, seconds);
    // What::Value says only that some value changes. The access stored here is what connects the
    // run to it.
    TweenEngine::Get().Find(tween)->access = Access<V>{std::move(get), std::move(set)};
    return tween;
}

Tween Punch(Transform* target, What what, const Vec3& amount, float seconds, int swings, float elasticity) {
    // For a punch the vector is the size of the swing, not a value to end at; isPunch below marks
    // the difference.
    Tween tween = TweenEngine::Get().Make(target, what, {amount.x, amount.y, amount.z, 0}, seconds);
    TweenRun& run = *TweenEngine::Get().Find(tween);
    run.isPunch = true;
    run.swings = swings;
    // Elasticity is limited to 0..1, so 1.5 counts as 1. The number of swings is passed on as
    // given.
    run.elasticity = Clamp01(elasticity);
    return tween;
}

// Does nothing for a null target. Runs without a target are skipped by their flag, before the
// pointers are compared.
template <class F> void ForTarget(const Object* target, bool innerToo, F act) {
    if (target)
        TweenEngine::Get().ForEach(innerToo, [&](TweenRun& run) {
            if (run.hasTarget && run.target == target)
                act(run);
        });
}
} // namespace

namespace Tweens {
Tween To(Object* target, std::function<float()> get, std::function<void(float)> set, float end, float seconds) {
    return Make(target, get, set, {end, 0, 0, 0}, seconds);
}
Tween To(Object* target, std::function<Vec2()> get, std::function<void(Vec2)> set, Vec2 end, float seconds) {
    return Make(target, get, set, {end.x, end.y, 0, 0}, seconds);
}
Tween To(Object* target, std::function<Vec3()> get, std::function<void(Vec3)> set, Vec3 end, float seconds) {
    return Make(target, get, set, {end.x, end.y, end.z, 0}, seconds);
}
Tween To(Object* target, std::function<Quat()> get, std::function<void(Quat)> set, Quat end, float seconds) {
    return Make(target, get, set, {end.x, end.y, end.z, end.w}, seconds);
}
Tween To(Object* target, std::function<Color()> get, std::function<void(Color)> set, Color end, float seconds) {
    return Make(target, get, set, {end.r, end.g, end.b, end.a}, seconds);
}

Tween Move(Transform* target, Vec3 end, float seconds, Space space, Axes axes) {
    What what = space == Space::World ? What::WorldPosition : What::LocalPosition;
    Tween tween = TweenEngine::Get().Make(target, what, {end.x, end.y, end.z, 0}, seconds);
    // The engine's Make takes no axes, so they are set on the run afterwards.
    TweenEngine::Get().Find(tween)->axes = axes;
    return tween;
}

Tween Scale(Transform* target, Vec3 end, float seconds) {
    return TweenEngine::Get().Make(target, What::Scale, {end.x, end.y, end.z, 0}, seconds);
}

Tween Rotate(Transform* target, Vec3 euler, float seconds, Turning turning) {
    // A quaternion cannot tell 450 degrees from 90, as both give the same orientation. Full
    // therefore keeps the angles themselves as the end value, and the run turns by Euler angles
    // instead of What::Rotation.
    if (turning == Turning::Full)
        return TweenEngine::Get().Make(target, What::Euler, {euler.x, euler.y, euler.z, 0}, seconds);
    Quat end = Euler(euler);
    return TweenEngine::Get().Make(target, What::Rotation, {end.x, end.y, end.z, end.w}, seconds);
}

Tween PunchMove(Transform* target, Vec3 amount, float seconds, int swings, float elasticity) {
    return Punch(target, What::LocalPosition, amount, seconds, swings, elasticity);
}
Tween PunchScale(Transform* target, Vec3 amount, float seconds, int swings, float elasticity) {
    return Punch(target, What::Scale, amount, seconds, swings, elasticity);
}
Tween PunchRotate(Transform* target, Vec3 euler, float seconds, int swings, float elasticity) {
    // Here What::Rotation comes with Euler angles and a w of 0, unlike in Rotate, where the same
    // kind carries a quaternion. Code that reads the end value has to look at isPunch first.
    return Punch(target, What::Rotation, euler, seconds, swings, elasticity);
}

void Kill(Object* target) {
    ForTarget(target, true, [](TweenRun& run) { TweenEngine::Get().Kill(run); });
}

void Complete(Object* target) {
    ForTarget(target, false, [](TweenRun& run) { TweenEngine::Get().Complete(run); });
}

void KillAll() {
    TweenEngine::Get().ForEach(false, [](TweenRun& run) { TweenEngine::Get().Kill(run); });
}

// True if the run, or for a sequence at least one tween in it at any depth, has a component or
// scene object as target.
static bool MovesScene(const TweenRun& run) {
    if (run.what == What::Sequence)
        return std::ranges::any_of(run.items, [](const TweenRun::Item& item) {
            // Items whose tween is no longer found are passed over. A sequence with no items left
            // thus counts as not moving the scene.
            const TweenRun* inner = TweenEngine::Get().Find(item.tween);
            return inner && MovesScene(*inner);
        });
    // A null target fails both casts, so a tween without a target is loose too.
    const Object* target = run.target.Get();
    return dynamic_cast<const Component*>(target) || dynamic_cast<const SceneObject*>(target);
}

// A sequence that mixes scene tweens with others is spared as a whole, since one inner tween that
// moves the scene is enough.
void KillLoose() {
    TweenEngine::Get().ForEach(false, [](TweenRun& run) {
        if (!MovesScene(run))
            TweenEngine::Get().Kill(run);
    });
}
} // namespace Tweens
