/*
 * Turns a set of lasers and switches them on and off. Activation restores the authored rotation
 * and direction; each update then turns the part, checks whether a segment is finished, runs the
 * timer and updates the lenses. The value of overrideStateChangeDelay decides what switches the
 * rays: at 0 the end of a segment does, above 0 the timer, and below 0 neither.
 */
#include "battle/traps/CTrapRotatingLaser.h"
#include "battle/traps/CTrapLaserLine.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CTrapRotatingLaser, CExtendedBehaviourBase)
    FIELDS(laserLines, controlledTransform, overrideFullRotation, rotationDirection, linearVelocity, segmentAngle,
           activeDelay, inactiveDelay, overrideAlwaysActive, overrideStateChangeDelay, lenses)
    ATTRIBUTES(NEEDED(laserLines))
END

using enum CTrapRotatingLaser::ETrapRotationDirection;

constexpr float warning = 0.5f; // seconds

void CTrapRotatingLaser::OnCreate() {
    angularVelocity = linearVelocity;
    if (controlledTransform)
        initialRotation = controlledTransform->LocalRotation();
    SetEnabled(false);
    ShowLenses();
}

void CTrapRotatingLaser::OnRoomActivate(bool state) {
    if (controlledTransform)
        controlledTransform->SetLocalRotation(initialRotation);
    currentRotationDirection = rotationDirection;
    SetEnabled(state);
    isRayEnabled = isRotationEnabled = true;
    ResetDegDelta();
    ShowLenses();
}

void CTrapRotatingLaser::OnRoomComplete() {
    SetEnabled(false);
    ShowLenses();
}

void CTrapRotatingLaser::OnUpdate() {
    if (isRotationEnabled && linearVelocity > 0 && controlledTransform) {
        Turn();
        UpdateDirection();
    }
    UpdateTimer();
    ShowLenses();
}

// --- Rotation --------------------------------------------------------------------------------------------------------

void CTrapRotatingLaser::Turn() {
    float angle = angularVelocity * Time::Delta() * (currentRotationDirection == Left ? -1.0f : 1.0f);
    // Counts up from 0 to segmentAngle on the way right, and down from segmentAngle to 0 on the
    // way left.
    deltaDegRotation += angle;
    controlledTransform->Turn({0, angle, 0});
}

void CTrapRotatingLaser::UpdateDirection() {
    if (currentRotationDirection == Left && deltaDegRotation <= 0)
        ReachEnd(Left, deltaDegRotation);
    else if (currentRotationDirection == Right && deltaDegRotation >= segmentAngle)
        ReachEnd(Right, deltaDegRotation - segmentAngle);
}

void CTrapRotatingLaser::ReachEnd(ETrapRotationDirection end, float overshoot) {
    if (overrideFullRotation) {
        Vec3 euler = controlledTransform->Euler();
        // A full rotation goes on in the same direction. If the counter reached 92 of 90, the part
        // goes back by 2, so that the error doesn't add up from segment to segment.
        controlledTransform->SetEuler({euler.x, euler.y - overshoot, euler.z});
    } else {
        SetPosition(end);
        currentRotationDirection = end == Left ? Right : Left;
    }
    // Comes after the change of direction, which decides where the counter starts.
    ResetDegDelta();
    if (overrideStateChangeDelay == 0)
        ChangeTrapState();
}

void CTrapRotatingLaser::ResetDegDelta() { deltaDegRotation = currentRotationDirection == Right ? 0 : segmentAngle; }

// The range of rotation is to the right or to the left of the authored rotation.
void CTrapRotatingLaser::SetPosition(ETrapRotationDirection end) {
    // With an authored yaw of 30 and a segment of 90, a trap that starts to the right swings
    // between 30 and 120, one that starts to the left between 30 and -60.
    Vec3 euler = EulerOf(initialRotation);
    if (end == Left && rotationDirection != Right)
        euler.y -= segmentAngle;
    else if (end == Right && rotationDirection == Right)
        euler.y += segmentAngle;
    controlledTransform->SetLocalRotation(Euler(euler.x, euler.y, euler.z));
}

// --- Switching on and off --------------------------------------------------------------------------------------------

void CTrapRotatingLaser::UpdateTimer() {
    if (overrideStateChangeDelay <= 0)
        return;
    // With a change delay of 1 and an activeDelay of 2, the rays go off once the timer is past 3.
    if (overrideStateChangeDelay < overrideTimer - (isRayEnabled ? activeDelay : inactiveDelay)) {
        ChangeTrapState();
        overrideTimer = 0;
    }
    overrideTimer += Time::Delta();
}

void CTrapRotatingLaser::ChangeTrapState() {
    isRayEnabled = !isRayEnabled;
    SetLaserState(isRayEnabled);
}

void CTrapRotatingLaser::SetLaserState(bool state) {
    // The flag isRayEnabled still flips, but the lines stay on.
    if (overrideAlwaysActive && !state)
        return;
    for (auto& line : laserLines)
        if (line)
            line->SetActive(state);
}

void CTrapRotatingLaser::ShowLenses() {
    // With a change delay of 1 and an inactiveDelay of 2, the lenses light up past 2.5 seconds,
    // about half a second before the rays.
    bool returns = overrideStateChangeDelay > 0 && overrideTimer > overrideStateChangeDelay + inactiveDelay - warning;
    bool glow = IsEnabled() && (isRayEnabled || overrideAlwaysActive || returns);
    for (auto& lens : lenses)
        if (lens && lens->IsActive() != glow)
            lens->SetActive(glow);
}
