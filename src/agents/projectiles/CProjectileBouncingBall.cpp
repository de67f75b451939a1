/*
 * Throws a ball in an arc and, each time it lands on the ground layer with hops left, throws it
 * again along its heading, shorter and slower. Other hits, and landings after the last allowed
 * hop, go to the ballistic base class.
 */
#include "agents/projectiles/CProjectileBouncingBall.h"
#include "agents/CHitzone.h"
#include "battle/CObjectLayer.h"
#include "engine/CUtils.h"

DESCRIBE(CProjectileBouncingBall, CProjectileBalistics)
    FIELDS(bouncesCount, jumpFriction)
END

void CProjectileBouncingBall::InitWithDir(const SShot& shot) {
    CProjectileBalistics::InitWithDir(shot);
    SetDirection(GetThrowVector(throwAngle, shot.startPosition, shot.startPosition + shot.dir * BASE_JUMP_LENGHT,
                                shot.projectileSpeed));
    ricochedsDoneCount = 999; // never ricochets to another enemy
    SetBouncessCount(bouncesCount);
}

void CProjectileBouncingBall::OnProjectileColllisionWithGeometry(CHitzone& hitZone, const RayHit& hit, float time) {
    if (bouncesDoneCount >= possilbeCouncesCount || hitZone.HitZoneOwner() ||
        hit.object->Layer() != CObjectLayer::Ground())
        return CProjectileBalistics::OnProjectileColllisionWithGeometry(hitZone, hit, time);
    bouncesDoneCount++;
    // The power grows with each hop, while projectileSpeed also keeps its earlier cuts. With 0.9
    // the hops are aimed 9, 8.1 and 7.29 far, and the speed falls to 0.9, 0.729 and 0.531 of its
    // launch value.
    float friction = std::pow(jumpFriction, static_cast<float>(bouncesDoneCount));
    Vec3 hop = Normalized(CUtils::HorizontalVec3(Direction())) * friction * BASE_JUMP_LENGHT;
    projectileSpeed *= friction;
    SetDirection(GetThrowVector(throwAngle, CurrentPosition(), CurrentPosition() + hop, projectileSpeed));
}
