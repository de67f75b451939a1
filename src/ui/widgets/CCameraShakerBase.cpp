/*
 * Shakes an object by adding noise to its local position, and eases it back when no impulse is
 * left. Shake() adds an impulse and returns the id that StopShaker() takes. Each late update sums
 * the impulses, which may overlap, and drops the expired ones.
 */
#include "ui/widgets/CCameraShakerBase.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CCameraShakerBase, Component)
    ORDER(-40) // after the camera has moved, before others use its position
    FIELDS(shakeRotation, rotationModificator, shakeAxsesModificator, clamp)
END

std::optional<Vec2> CCameraShakerBase::SShakeImpulse::GetOffset(double currentTime) const {
    const auto elapsed = static_cast<float>(currentTime - startTime);
    // Also catches a duration of 0 before the division below.
    if (elapsed >= duration)
        return {};
    float part = elapsed / duration;
    float phase = randomStart + part * shakeSpeed;
    // Full strength for the first half, then a linear fade: at three quarters of the duration, 1 -
    // (0.75 * 2 - 1) leaves half the magnitude.
    float envelope = (1 - Clamp01(part * 2 - 1)) * magnitude;
    // Maps noise from 0..1 to -1..1. The random start keeps simultaneous impulses from moving in
    // step.
    return Vec2{2 * Perlin(phase, 0) - 1, 2 * Perlin(0, phase) - 1} * envelope;
}

void CCameraShakerBase::OnCreate() {
    originalPosition = GetTransform().LocalPosition();
    impulses.reserve(25);
}

int CCameraShakerBase::Shake(float duration, float shakeSpeed, float magnitude) {
    impulses.push_back(
        {++lastGuid, duration, Time::ForegroundSinceStart(), shakeSpeed, magnitude, Random::Range(-1000.0f, 1000.0f)});
    return lastGuid;
}

void CCameraShakerBase::StopShaker(int guid) {
    std::erase_if(impulses, [guid](const SShakeImpulse& impulse) { return impulse.Guid == guid; });
}

Vec2 CCameraShakerBase::GetCurrentShakeForce() {
    // Not limited by `clamp`, unlike the movement in OnLateUpdate().
    return SumUp() * Vec2{shakeAxsesModificator.x, shakeAxsesModificator.y};
}

Vec2 CCameraShakerBase::SumUp() {
    Vec2 sum;
    const double now = Time::ForegroundSinceStart();
    std::erase_if(impulses, [&](const SShakeImpulse& impulse) {
        std::optional<Vec2> offset = impulse.GetOffset(now);
        if (offset)
            sum += *offset;
        return !offset;
    });
    return sum;
}

void CCameraShakerBase::OnLateUpdate() {
    Vec3 position;
    if (!impulses.empty()) {
        Vec2 sum = SumUp();
        position =
            originalPosition + Vec3{std::clamp(sum.x, -clamp.x, clamp.x), std::clamp(sum.y, -clamp.y, clamp.y), 0};
    } else {
        Vec3 present = GetTransform().LocalPosition();
        // With shakeRotation the update goes on even at rest, so that Roll() can finish turning
        // back.
        if (present == originalPosition && !shakeRotation)
            return;
        // Covers a share of the remaining way, 20% in a frame of 0.02 s. The limit of 1 prevents
        // overshooting after a long frame.
        position = present + (originalPosition - present) * std::min(10 * Time::RealDelta(), 1.0f);
    }
    position = {position.x * shakeAxsesModificator.x, position.y * shakeAxsesModificator.y,
                position.z * shakeAxsesModificator.z};
    GetTransform().SetLocalPosition(position);
    if (shakeRotation)
        Roll(position.x);
}

void CCameraShakerBase::Roll(float offset) {
    Vec3 turn = GetTransform().LocalEuler();
    // Takes the shorter way round: from 350 to 10 degrees the difference is -340, which becomes
    // 20.
    float angle = std::fmod(offset * rotationModificator - turn.z, 360.0f);
    if (angle < 0)
        angle += 360;
    if (angle > 180)
        angle -= 360;
    turn.z += angle * std::min(10 * Time::RealDelta(), 1.0f);
    GetTransform().SetLocalEuler(turn);
}
