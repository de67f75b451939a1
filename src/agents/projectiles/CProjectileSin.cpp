/*
 * Works out the position from the time since launch rather than from the last position, so
 * rounding errors don't add up over the flight.
 */
#include "agents/projectiles/CProjectileSin.h"
#include "platform/scene/Time.h"

DESCRIBE(CProjectileSin, CProjectileEnemy)
END

void CProjectileSin::SetSinAmplytude(float newAmplitude, float newFrequency) {
    amplytude = newAmplitude;
    frequention = newFrequency;
}

void CProjectileSin::InitWithDir(const SShot& shot) {
    CProjectileEnemy::InitWithDir(shot);
    startTime = Time::SinceLevelLoad();
    startPosition = CurrentPosition();
}

Vec3 CProjectileSin::GetTargetMovePos(float) {
    const float t = Time::SinceLevelLoad() - startTime;
    // Straight progress plus a sideways swing: after 2 seconds at speed 10 the centre is 20 units
    // ahead, and the swing stays within the amplitude.
    return startPosition + Direction() * (t * projectileSpeed) +
           LookRotation(Direction()) * Vec3{std::sin(t * frequention) * amplytude, 0, 0};
}
