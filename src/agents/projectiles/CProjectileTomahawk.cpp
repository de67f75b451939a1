/*
 * Flies straight until the first wall, then steers towards the thrower in each move until its new
 * travel limit or a second wall ends the flight.
 */
#include "agents/projectiles/CProjectileTomahawk.h"
#include "agents/CAgent.h"
#include "platform/scene/Time.h"

DESCRIBE(CProjectileTomahawk, CProjectileKinetic)
END

void CProjectileTomahawk::InitWithDir(const SShot& shot) {
    wallBounced = false;
    tomahawkOwner = shot.owner;
    // One unit up, so that it returns to the body and not to the feet.
    rootPos = tomahawkOwner ? tomahawkOwner->Position() + Vec3{0, 1, 0} : shot.startPosition;
    CProjectileKinetic::InitWithDir(shot);
}

void CProjectileTomahawk::OnReturnToPool() {
    CProjectileKinetic::OnReturnToPool();
    tomahawkOwner = nullptr;
}

void CProjectileTomahawk::OnWallBounce(const RayHit&) {
    if (wallBounced)
        return SetDestroyTime(Time::SinceLevelLoad());
    // Forgets who was hit on the way out, so that they can be hit again on the way back.
    ClearHits();
    wallBounced = true;
    // The way back is added to the distance already flown: after 12 units, with 10 to go, the
    // limit becomes 22.
    maxtravelDistance = traveledDistance + Distance(CurrentPosition(), rootPos);
}

Vec3 CProjectileTomahawk::GetTargetMovePos(float deltaTime) {
    if (wallBounced) {
        if (tomahawkOwner && tomahawkOwner->IsDead())
            tomahawkOwner = nullptr;
        Vec3 home = tomahawkOwner ? tomahawkOwner->Position() + Vec3{0, 1, 0} : rootPos;
        SetDirection(Normalized(home - CurrentPosition()));
    }
    return CProjectileKinetic::GetTargetMovePos(deltaTime);
}
