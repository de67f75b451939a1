#include "agents/projectiles/CProjectileAutoRocket.h"
#include "agents/CAgent.h"

DESCRIBE(CProjectileAutoRocket, CProjectileKinetic)
END

void CProjectileAutoRocket::InitWithTarget(const SShot& shot) {
    target = shot.targetAgent;
    SShot rocket = shot;
    rocket.avaliblePiercings = rocket.possibleBouncesCount = 0; // explodes at the first hit
    InitWithDir(rocket);
}

void CProjectileAutoRocket::OnRicoched(CAgent& next) {
    TryExplode();
    target = &next;
}

bool CProjectileAutoRocket::UpdateProjectile(float deltaTime, float time) {
    if (target && target->IsDead())
        target = nullptr;
    // The direction isn't normalised: the rocket flies slower while it turns.
    if (target)
        SetDirection(Lerp(Direction(), Normalized(target->CenterPoint() - CurrentPosition()), deltaTime * 5));
    return CProjectileKinetic::UpdateProjectile(deltaTime, time);
}
