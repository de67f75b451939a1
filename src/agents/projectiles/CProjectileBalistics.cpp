#include "agents/projectiles/CProjectileBalistics.h"
#include "engine/CUtils.h"

DESCRIBE(CProjectileBalistics, CProjectileKinetic)
END

Vec3 CProjectileBalistics::GetThrowVector(float angle, Vec3 origin, Vec3 target, float speed) {
    float radians = angle * 0.017453292f;
    float distance = Distance(origin, target), sine = std::sin(2 * radians);
    if (speed <= 0 || sine <= 0)
        return {};
    float velocity = std::sqrt(distance / speed * Length(Physics::gravity) / sine);
    return LookRotation(Normalized(target - origin)) *
           Vec3{0, velocity * std::sin(radians), velocity * std::cos(radians)};
}

Vec3 CProjectileBalistics::GetThrowVector(Vec3 origin, Vec3 target, float timeToTarget) {
    Vec3 way = CUtils::HorizontalVec3(target - origin);
    float up = (target.y - origin.y) / timeToTarget + 0.5f * Length(Physics::gravity) * timeToTarget;
    return way / timeToTarget + Vec3{0, up, 0};
}

void CProjectileBalistics::InitWithTargetPos(const SShot& shot) {
    CProjectileKinetic::InitWithTargetPos(shot);
    SetDirection(GetThrowVector(throwAngle, shot.startPosition, shot.targetPos, shot.projectileSpeed));
}

bool CProjectileBalistics::UpdateProjectile(float deltaTime, float time) {
    SetDirection(Direction() + Physics::gravity * deltaTime);
    return CProjectileKinetic::UpdateProjectile(deltaTime, time);
}
