/*
 * Turns gyroscope rates into small rotations of two transforms, one for each axis. Init stores
 * both rest rotations and has to run before SetActive, whose Reset restores them. While active,
 * each frame sends one rate per axis through SAxis::Turn, which smooths and limits it. An offset
 * is just the sum of the steps applied, so rotations and offsets must be reset together.
 */
#include "menus/map/CGyroCameraBoom.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/device/Gyro.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include <cmath>
#include <limits>

DESCRIBE(CGyroCameraBoom, CExtendedBehaviour)
    FIELDS(verticalArm, maxOffsetAngleHorizontal, maxOffsetAngleVertical, inputThreshold, horizontalSpeed,
           verticalSpeed)
    ATTRIBUTES(NEEDED(verticalArm))
END

namespace {
constexpr float springbackInput = 9, smoothing = 10, limitMargin = 0.5f;
constexpr float interval = 0.015f; // seconds between two gyroscope readings
} // namespace

void CGyroCameraBoom::Init() {
    if (Gyro::IsAvailable())
        Gyro::SetEnabled(true);
    originalRotation = GetTransform().LocalRotation();
    verticalOriginalRotation = verticalArm->LocalRotation();
}

void CGyroCameraBoom::SetActive(bool state) {
    // Without a gyroscope isActive stays false and OnUpdate does nothing. A repeated state doesn't
    // throw the camera back to rest.
    if (!Gyro::IsAvailable() || state == isActive)
        return;
    isActive = state;
    Gyro::SetInterval(state ? interval : std::numeric_limits<float>::infinity());
    Reset();
}

void CGyroCameraBoom::Reset() {
    GetTransform().SetLocalRotation(originalRotation);
    verticalArm->SetLocalRotation(verticalOriginalRotation);
    horizontal.offset = vertical.offset = 0;
}

void CGyroCameraBoom::OnUpdate() {
    if (!isActive)
        return;
    const Vec3 rate = Gyro::Rate();
    const float aside = horizontal.Turn(rate.y, horizontalSpeed, maxOffsetAngleHorizontal, inputThreshold, -1);
    const float up = vertical.Turn(rate.x, verticalSpeed, maxOffsetAngleVertical, inputThreshold, 1);
    GetTransform().Turn({0, aside, 0});
    verticalArm->Turn({up, 0, 0});
}

// While the phone moves, the rotation slows down towards its limit. While it rests, the camera returns at full speed.
float CGyroCameraBoom::SAxis::Turn(float rate, float speed, float maxOffset, float threshold, float direction) {
    const float dt = Time::Delta(), dead = threshold * dt;
    float target = 0;
    if (std::abs(rate) < dead) {
        const bool isAway = std::abs(offset) >= dead;
        // direction is multiplied in again for step, where 1 or -1 cancels out. The pull therefore
        // points to zero on both axes.
        rate = isAway ? (offset < 0 ? 1.0f : -1.0f) * direction * springbackInput * dt : 0;
        target = isAway ? 1 : 0;
    }
    const float share = Clamp01(smoothing * dt);
    input = Lerp(input, rate, share);
    springback = Lerp(springback, target, share);
    // Without springback, an offset of 10 with a maximum of 20 halves the step. With springback at
    // 1 the factor is 1.
    float step = speed * direction * input * (1 - (1 - springback) * std::abs(offset / maxOffset));
    // Near the limit only the way back is open: at 19.6 of 20, a step of 0.1 becomes 0 while -0.1
    // passes.
    if (std::abs(offset) > maxOffset - limitMargin && step * offset > 0)
        step = 0;
    offset += step;
    return step;
}
