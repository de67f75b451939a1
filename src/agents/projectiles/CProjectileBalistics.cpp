#include "agents/projectiles/CProjectileBalistics.h"
#include "engine/CUtils.h"

DESCRIBE(CProjectileBalistics, CProjectileKinetic)
END

// Also exact when the target is lower than the origin.
Vec3 CProjectileBalistics::GetThrowVector(float angle, Vec3 origin, Vec3 target, float speed) {
    const float rise = std::tan(angle * 0.017453292f);
    const Vec3 offset = CUtils::HorizontalVec3(target - origin);
    const float fall = Length(offset) * rise + origin.y - target.y; // height of the throw line above the target
    if (speed <= 0 || fall <= 0)
        return {};
    const Vec3 ahead = offset * std::sqrt(Length(Physics::gravity) / (2 * speed * fall));
    return ahead + Vec3{0, Length(ahead) * rise, 0};
}

Vec3 CProjectileBalistics::GetThrowVector(Vec3 origin, Vec3 target, float timeToTarget) {
    Vec3 offset = CUtils::HorizontalVec3(target - origin);
    float up = (target.y - origin.y) / timeToTarget + 0.5f * Length(Physics::gravity) * timeToTarget;
    return offset / timeToTarget + Vec3{0, up, 0};
}

void CProjectileBalistics::InitWithTargetPos(const SShot& shot) {
    CProjectileKinetic::InitWithTargetPos(shot);
    SetDirection(GetThrowVector(throwAngle, shot.startPosition, shot.targetPos, shot.projectileSpeed));
}

// Applies gravity half before and half after the step, so that it lands on the same spot at every frame rate.
bool CProjectileBalistics::UpdateProjectile(float deltaTime, float time) {
    const Vec3 fall = Physics::gravity * (deltaTime / 2);
    SetDirection(Direction() + fall);
    const bool isAlive = CProjectileKinetic::UpdateProjectile(deltaTime, time);
    SetDirection(Direction() + fall);
    return isAlive;
}
