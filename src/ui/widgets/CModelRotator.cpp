/*
 * Turns a model in two ways. While a finger is down, drag events go through FollowDrag, which
 * rotates the model at once or hands the gesture to the parent list. After the release, StartSwing
 * converts the latest movements into a speed in deltaDragVector, and ProcessRotationStep uses it
 * up until autorotation takes over. Depending on fixedUpdate and ignoreTimescale, just one of
 * OnUpdate, OnPhysicsStep and RunSteps drives these steps. Init must come before any use of
 * axisAutoSpeed, which has one entry per controlled axis, so the entry points that may come early
 * call it themselves.
 */
#include "ui/widgets/CModelRotator.h"
#include "engine/CPlatform.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/ui/ScrollView.h"

DESCRIBE(CModelRotator::SAxisRotationInfo)
    FIELDS(MovingAxis, DetectionAxis, EnableAutorotation, OnEnableMaxImpulse, AutoRotationSpeed, MaxRotationSpeed,
           SensitivityMultiplier)
END

DESCRIBE(CModelRotator, Component)
    FIELDS(objectToRotate, autoRotationSpeed, mouseSensitivity, touchSensitivity, smoothSloweringSpeed,
           enableSmoothMove, enableManualRotation, ignoreTimescale, fixedUpdate, parentScrollRect, exclusiveControl,
           controlledAxes)
END

constexpr float minMove = 0.01f;
// Drag speeds are expressed per frame at 60 fps, whatever the real frame rate.
constexpr float frameTime = 1 / 60.0f;
constexpr float minSensitivity = 1e-4f;

static float SignOf(float value) { return value < 0 ? -1.0f : 1.0f; }

// Returns the component of the drag for this axis, or null.
static float* PartOf(Vec2& drag, CModelRotator::EControlAxis axis) {
    switch (axis) {
    case CModelRotator::EControlAxis::X:
        return &drag.x;
    case CModelRotator::EControlAxis::Y:
        return &drag.y;
    default:
        return nullptr;
    }
}

void CModelRotator::Init() {
    if (isInited)
        return;
    isInited = true;
    parentAxes = {EControlAxis::X, EControlAxis::Y};
    for (const SAxisRotationInfo& axis : controlledAxes) {
        axisAutoSpeed.push_back(axis.AutoRotationSpeed);
        // The parent gets the drag axes that no controlled axis detects. If only X is detected, Y
        // remains for the list.
        std::erase(parentAxes, axis.DetectionAxis);
    }
}

void CModelRotator::SetObjectToRotate(Transform* model) {
    if (model)
        objectToRotate = model;
}

void CModelRotator::SetIgnoreTimescale(bool on) {
    if (on == ignoreTimescale)
        return;
    ignoreTimescale = on;
    // The old routine must stop in both cases, or steps would run twice. A component that isn't
    // working gets its routine from OnEnable later.
    StopRoutine(steps);
    if (on && IsWorking())
        steps = StartRoutine(RunSteps());
}

void CModelRotator::OnEnable() {
    Init();
    TrySetStartingImpulse();
    if (ignoreTimescale)
        steps = StartRoutine(RunSteps());
}

// The page may close during a touch, whose end is then never reported.
void CModelRotator::OnDisable() {
    StopRoutine(steps);
    pointers.clear();
    movements.clear();
    dragTriggered = false;
    if (controlLock != EControlLock::Parent) // the parent still waits for the end of the drag
        controlLock = EControlLock::None;
}

void CModelRotator::TrySetStartingImpulse() {
    for (const SAxisRotationInfo& axis : controlledAxes)
        if (axis.OnEnableMaxImpulse)
            SetImpuls(axis.DetectionAxis, axis.MaxRotationSpeed);
}

void CModelRotator::Reset(EControlAxis newAxis) {
    Init();
    for (size_t i = 0; i < controlledAxes.size(); i++) {
        const SAxisRotationInfo& axis = controlledAxes[i];
        if (newAxis != EControlAxis::None && axis.DetectionAxis != newAxis)
            continue;
        // Undoes the sign that StartSwing may have given to the automatic speed.
        axisAutoSpeed[i] = axis.AutoRotationSpeed;
        // The tiny last movement only carries a direction: an authored speed of -2 leaves -0.01,
        // so the next impulse goes the negative way.
        if (float* value = PartOf(deltaDragVector, axis.DetectionAxis)) {
            *value = axis.EnableAutorotation ? axis.AutoRotationSpeed : 0;
            *PartOf(lastNotNullDeltaDragVector, axis.DetectionAxis) = SignOf(axis.AutoRotationSpeed) * minMove;
        }
    }
}

void CModelRotator::SetImpuls(EControlAxis newAxis) {
    for (const SAxisRotationInfo& axis : controlledAxes)
        if (newAxis == EControlAxis::None || axis.DetectionAxis == newAxis)
            SetImpuls(axis.DetectionAxis, axis.MaxRotationSpeed);
}

void CModelRotator::SetImpuls(EControlAxis newAxis, float speed) {
    Init();
    float* value = PartOf(deltaDragVector, newAxis);
    if (!value)
        return;
    // With direction -1 and speed 5, a current value of -8 stays -8, while -3 or 3 becomes -5.
    const float direction = SignOf(*PartOf(lastNotNullDeltaDragVector, newAxis));
    *value = direction * std::max(speed, direction * *value); // never slower than the current rotation
}

float CModelRotator::GetAxisValueDelta(EControlAxis axis) const {
    Vec2 drag = deltaDragVector;
    const float* value = PartOf(drag, axis);
    return value ? *value : 0;
}

float CModelRotator::LowerValueBySmooth(float val) const { return MoveTowards(val, 0, smoothSloweringSpeed); }

CModelRotator::SHeldPointer* CModelRotator::FindHeld(int finger) {
    return FindIn(pointers, finger, [](const SHeldPointer& one) { return one.event.finger; });
}

void CModelRotator::OnPointerDown(PointerEvent& eventData) {
    Init();
    // A finger is held at most once, so that one release removes it completely.
    if (FindHeld(eventData.finger))
        return;
    dragTriggered = true;
    // Only the first finger starts a new gesture. Further fingers add to the movements already
    // recorded.
    if (pointers.empty()) {
        movements.clear();
        moved = {};
    }
    pointers.push_back({eventData, Time::Frame()});
    LockControlAxis(eventData);
}

void CModelRotator::OnBeginDrag(PointerEvent& eventData) { LockControlAxis(eventData); }

void CModelRotator::OnDrag(PointerEvent& eventData) {
    // The new frame number tells ProcessRotationStep that this finger has already rotated the
    // model in this frame.
    if (SHeldPointer* held = FindHeld(eventData.finger))
        *held = {eventData, Time::Frame()};
    // Several events or fingers in one frame add up here until RememberMovement takes the sum.
    moved = moved + eventData.delta;
    FollowDrag(eventData);
}

void CModelRotator::OnPointerUp(PointerEvent& eventData) {
    SHeldPointer* held = FindHeld(eventData.finger);
    if (!held)
        return;
    pointers.erase(pointers.begin() + (held - pointers.data()));
    // A dragged object also receives OnEndDrag from the event system, and handling it here too
    // would end the gesture twice. After a mere tap, or a drag that belongs to another object, it
    // has to be called here.
    const bool getsOwnEndEvent = eventData.isDragging && eventData.dragged == Ref<SceneObject>(&GetObject());
    if (!getsOwnEndEvent)
        OnEndDrag(eventData);
}

void CModelRotator::OnEndDrag(PointerEvent& eventData) {
    if (parentScrollRect)
        parentScrollRect->OnEndDrag(eventData);
    // The lock is checked before it is cleared below, since a gesture that scrolled the list must
    // not spin the model.
    if (enableManualRotation && controlLock != EControlLock::Parent && IsWorking())
        StartSwing();
    controlLock = EControlLock::None;
    // If another finger is still down, the steps keep waiting and the model doesn't swing yet.
    dragTriggered = !pointers.empty();
}

// The first clear movement decides whether the list or the model gets the gesture.
void CModelRotator::LockControlAxis(PointerEvent& eventData) {
    const float x = std::abs(eventData.delta.x), y = std::abs(eventData.delta.y);
    // Equal parts, including no movement at all, show no direction, so the decision waits for a
    // later event. Once made, it holds until the drag ends.
    if (!parentScrollRect || !exclusiveControl || controlLock != EControlLock::None || x == y)
        return;
    // A delta of (5, -2) counts as X, and (1, -4) as Y.
    if (Contains(parentAxes, x > y ? EControlAxis::X : EControlAxis::Y)) {
        controlLock = EControlLock::Parent;
        parentScrollRect->OnBeginDrag(eventData);
    } else {
        controlLock = EControlLock::Rotator;
        dragTriggered = enableManualRotation;
    }
}

void CModelRotator::FollowDrag(PointerEvent& eventData) {
    LockControlAxis(eventData);
    if (controlLock == EControlLock::Parent) {
        if (parentScrollRect)
            parentScrollRect->OnDrag(eventData);
        return;
    }
    if (!enableManualRotation)
        return;
    deltaDragVector = eventData.delta;
    // A resting finger sends zero deltas. Skipping them keeps the last real direction for the
    // swing and for impulses.
    if (Length(deltaDragVector) >= minMove)
        lastNotNullDeltaDragVector = deltaDragVector;
    const float sensitivity = CPlatform::IsMobileDevice ? touchSensitivity : mouseSensitivity;
    // Dividing the delta by the frame's length and multiplying the factor by it cancels out,
    // except for the limit in Turn. With a limit of 15 and a sensitivity of 1, a delta of 20 gives
    // 15 at 60 fps, but at 30 fps it is 10 per frame over 2 frames, so all 20 count. The lower
    // bound avoids a division by zero.
    const float frames = std::max(Time::RealDelta(), 0.001f) / frameTime; // long frames may rotate it further
    for (const SAxisRotationInfo& axis : controlledAxes)
        Turn(axis, GetAxisValueDelta(axis.DetectionAxis) / frames, axis.SensitivityMultiplier * sensitivity * frames);
}

// --- Spinning after a drag -------------------------------------------------------------------------------------------

constexpr float swingWindow = 0.05f; // seconds before the release that determine the speed

void CModelRotator::RememberMovement() {
    // Time before the first movement doesn't count. Later frames without movement do, so a finger
    // that rests before the release ends up with no swing.
    if (movements.empty() && moved == Vec2{})
        return;
    auto first = movements.end();
    // Goes back from the latest frame until the window is covered. With frames of 0.02 s it keeps
    // three, since two only make 0.04 s, and then adds the current one.
    for (float seconds = 0; seconds < swingWindow && first != movements.begin();)
        seconds += (--first)->seconds;
    movements.erase(movements.begin(), first);
    movements.push_back({std::exchange(moved, {}), Time::RealDelta()});
}

// Returns the movement per frame at 60 fps. The last frame is incomplete, since the finger left during it, so it only
// counts if there is no other.
Vec2 CModelRotator::Swing() const {
    // If the finger leaves before any update has recorded a movement, what has gathered in this
    // frame is used.
    SMovement all = movements.empty() ? SMovement{moved, Time::RealDelta()} : movements.front();
    // Of four entries, the first three are summed. If each has 12 units in 0.02 s, the result is
    // 36 / 0.06 / 60 = 10 per frame.
    for (size_t i = 1; i + 1 < movements.size(); i++)
        all = {all.delta + movements[i].delta, all.seconds + movements[i].seconds};
    return all.delta * (frameTime / std::max(all.seconds, 0.001f));
}

void CModelRotator::StartSwing() {
    deltaDragVector = Swing();
    for (size_t i = 0; i < controlledAxes.size(); i++) {
        const SAxisRotationInfo& axis = controlledAxes[i];
        float* value = PartOf(deltaDragVector, axis.DetectionAxis);
        if (!value)
            continue;
        // Drags don't move this axis, so it gets no swing and its autorotation keeps its
        // direction.
        if (axis.SensitivityMultiplier <= minSensitivity) {
            *value = 0;
            continue;
        }
        // Autorotation continues in the direction of the drag: 2 becomes -2 after a drag to the
        // negative side. With opposite signs, ProcessRotationStep would consider the swing over at
        // once.
        axisAutoSpeed[i] = std::abs(axisAutoSpeed[i]) * SignOf(*PartOf(lastNotNullDeltaDragVector, axis.DetectionAxis));
        *value = std::clamp(*value, -axis.MaxRotationSpeed, axis.MaxRotationSpeed);
    }
}

void CModelRotator::OnUpdate() {
    if (!pointers.empty())
        RememberMovement();
    if (!fixedUpdate && !ignoreTimescale)
        ProcessRotationStep();
}

void CModelRotator::OnPhysicsStep() {
    if (fixedUpdate && !ignoreTimescale)
        ProcessRotationStep();
}

// A fixed number of steps per second of real time, at any frame rate.
Routine CModelRotator::RunSteps() {
    // Starts with one full step due, so the model moves without delay. With a step of 0.02 s and
    // frames of 0.03 s, the following frames run one step, then two, as the remainder is carried
    // over. Without fixedUpdate, exactly one step is added per frame.
    for (float due = Time::physicsStep;; due += fixedUpdate ? Time::RealDelta() : Time::physicsStep) {
        for (; due >= Time::physicsStep; due -= Time::physicsStep)
            ProcessRotationStep();
        co_await NextFrame();
    }
}

void CModelRotator::ProcessRotationStep() {
    for (size_t i = 0; i < pointers.size(); i++) {
        if (pointers[i].frame == Time::Frame())
            continue; // already rotated by the drag event
        // The zero drag clears deltaDragVector, so that no old speed remains while the finger
        // rests.
        PointerEvent event = pointers[i].event;
        event.delta = {}; // the finger rests
        FollowDrag(event);
    }
    // While a finger is down, the model follows only the drag. Swing and autorotation wait for
    // OnEndDrag to clear the flag.
    if (enableManualRotation && dragTriggered)
        return;
    // Automatic speeds are per physics step, so a frame twice as long as a step gets twice the
    // amount.
    const float factor = fixedUpdate ? 1 : Time::Delta() / Time::physicsStep;
    for (size_t i = 0; i < controlledAxes.size(); i++) {
        const SAxisRotationInfo& axis = controlledAxes[i];
        const float own = axisAutoSpeed[i] * factor, swing = GetAxisValueDelta(axis.DetectionAxis);
        // For an own speed of 2, a swing of 5 continues and one of 1.9 has ended. For -2, a swing
        // of -5 continues and one of -1.9 has ended.
        const bool hasSwingEnded = own >= 0 ? swing <= own : swing >= own;
        const bool isAutorotating = axis.EnableAutorotation && (!enableSmoothMove || hasSwingEnded);
        Turn(axis, isAutorotating ? own : swing, autoRotationSpeed);
    }
    // Each part loses a fixed amount per step: at 0.1, (1, -0.05) becomes (0.9, 0). Without
    // smoothing, the speed lasts for a single step.
    if (enableSmoothMove && Length(deltaDragVector) > minMove)
        deltaDragVector = {LowerValueBySmooth(deltaDragVector.x), LowerValueBySmooth(deltaDragVector.y)};
    else
        deltaDragVector = {};
}

void CModelRotator::Turn(const SAxisRotationInfo& info, float value, float factor) {
    if (!objectToRotate || info.MovingAxis == EAxis::None)
        return;
    Vec3 turn;
    // X, Y and Z are 1 to 3 and the components 0 to 2; None would give -1 and is excluded above.
    // The limit applies to the value before the factor, so the turn itself may exceed it.
    turn[static_cast<int>(info.MovingAxis) - 1] =
        -std::clamp(value, -info.MaxRotationSpeed, info.MaxRotationSpeed) * factor;
    objectToRotate->Turn(turn, Space::World);
}
