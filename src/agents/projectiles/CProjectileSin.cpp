#include "agents/projectiles/CProjectileSin.h"
#include "platform/scene/Time.h"

DESCRIBE(CProjectileSin, CProjectileEnemy)
END

void CProjectileSin::SetSinAmplytude(float newAmplytude, float newFrequention) {
    amplytude = newAmplytude;
    frequention = newFrequention;
}

void CProjectileSin::InitWithDir(const SShot& shot) {
    CProjectileEnemy::InitWithDir(shot);
    startTime = Time::SinceLevelLoad();
    startPosition = CurrentPosition();
}

// A body that it pierces does not hold it back: it stays on its wave.
bool CProjectileSin::UpdateProjectile(float deltaTime, float time) {
    if (destroyTime)
        return time < *destroyTime;
    if (traveledDistance > maxtravelDistance)
        return false;
    UpdateScale();
    float t = time - startTime;
    Vec3 target = startPosition + Direction() * (t * projectileSpeed) +
                  LookRotation(Direction()) * Vec3{std::sin(t * frequention) * amplytude, 0, 0};
    DoMove(CurrentPosition(), target, time);
    if (destroyTime)
        return true;
    SetPosition(target);
    traveledDistance += projectileSpeed * deltaTime;
    return true;
}
