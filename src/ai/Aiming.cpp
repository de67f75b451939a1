/*
 * Turns positions, angles and speeds into shot directions. At adds random spread, Ring and Fan
 * rotate a base direction by index, and PredictiveAim solves for the moment of impact and derives
 * the velocity from it.
 */
#include "ai/Aiming.h"
#include "platform/maths/Random.h"
#include <cmath>
#include <optional>

Aiming::SAim Aiming::At(Vec3 from, Vec3 position, float spread) {
    // With a spread of 2, a target 1 away is aimed at as if 2 away, so the random offset can't put
    // the aim point behind the shooter.
    float distance = std::max(Distance(from, position), spread);
    Vec3 target = from + Normalized(position - from) * distance + Random::InDisc() * spread;
    return {Normalized(target - from), target};
}

Vec3 Aiming::Ring(Vec3 first, int index, int count) {
    return RotateY(first, 360.0f / static_cast<float>(std::max(count, 1)) * static_cast<float>(index));
}

Vec3 Aiming::Fan(Vec3 middle, float width, int index, int count) {
    // A width of 90 and a count of 3 give 45, 15 and -15 degrees.
    return RotateY(middle, width / 2 - width / static_cast<float>(std::max(count, 1)) * static_cast<float>(index));
}

float Aiming::PredictiveAimWildGuessAtImpactTime() { return static_cast<float>(Random::Range(1, 5)); }

// Seconds until a shot can hit its target; empty if it never does.
static std::optional<float> ImpactTime(float speed, float distance, float targetSpeed, float cosine) {
    // At equal speeds the quadratic term vanishes, and the formula below would divide by about
    // zero.
    if (IsNear(speed * speed, targetSpeed * targetSpeed)) {
        if (cosine <= 0)
            return std::nullopt;
        return 0.5f * distance / (targetSpeed * cosine);
    }
    float a = speed * speed - targetSpeed * targetSpeed;
    float b = 2 * distance * targetSpeed * cosine;
    // Shot speed 5, target speed 3 at right angles and distance 8 give a = 16, b = 0 and a root of
    // 64, so the impact is after 2 seconds: the target moved 6, the shot 10.
    float discriminant = b * b + 4 * a * distance * distance;
    if (discriminant < 0)
        return std::nullopt;
    float root = std::sqrt(discriminant);
    float early = 0.5f * (-b + root) / a, late = 0.5f * (-b - root) / a;
    // For a target faster than the shot, a is negative and the two roots come out in reverse
    // order.
    if (early > late)
        std::swap(early, late);
    float time = early > 0 ? early : late;
    return time > 0 ? std::optional(time) : std::nullopt;
}

bool Aiming::PredictiveAim(Vec3 muzzlePosition, float projectileSpeed, Vec3 targetPosition, Vec3 targetVelocity,
                           Vec3& projectileVelocity) {
    Vec3 offset = muzzlePosition - targetPosition;
    std::optional<float> time = ImpactTime(projectileSpeed, Length(offset), Length(targetVelocity),
                                           Dot(Normalized(offset), Normalized(targetVelocity)));
    // The shot keeps pace with the target and also closes the gap within the given time.
    projectileVelocity = targetVelocity - offset / time.value_or(PredictiveAimWildGuessAtImpactTime());
    // With a guessed time the length is arbitrary, so only the direction is kept.
    if (!time)
        projectileVelocity = Normalized(projectileVelocity) * projectileSpeed;
    return time.has_value();
}
