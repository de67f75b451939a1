/*
 * Keeps a flame alive for a fixed time and, during a window within it, tests by plain geometry
 * whether the hero stands in the strip ahead. UpdateProjectile replaces the stepwise movement of
 * the base class.
 */
#include "agents/projectiles/CProjectileFlame.h"
#include "agents/CAgent.h"
#include "agents/CHitzone.h"
#include "battle/Battle.h"
#include "engine/CUtils.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CProjectileFlame, CProjectileBase)
    FIELDS(projectileWidth, projectileDuration, projectileDamageDuration, projectileDamageStartTime, projectileLenght)
END

void CProjectileFlame::InitWithDir(const SShot& shot) {
    CProjectileBase::InitWithDir(shot);
    startTime = Time::SinceLevelLoad();
    // Set at the launch, so IsActive() is false for the flame's whole life.
    destroyTime = startTime + projectileDuration;
    GetTransform().SetLocalScale({1, 1, 1});
}

bool CProjectileFlame::UpdateProjectile(float, float time) {
    // Both bounds count from the launch: by default it hurts from 0.2 to 0.4 seconds, with a new
    // test in each update.
    if (detectColisions && time > startTime + projectileDamageStartTime && time < startTime + projectileDamageDuration)
        TryHitPlayer();
    return destroyTime && time < *destroyTime;
}

void CProjectileFlame::TryHitPlayer() {
    CAgent* hero = CurrentBattle::Hero();
    if (!hero || hero->HitZones().empty() || !hero->HitZones()[0])
        return;
    Vec3 axis = Normalized(CUtils::HorizontalVec3(Direction() * projectileLenght));
    Vec3 offset = CUtils::HorizontalVec3(hero->Position() - CurrentPosition());
    float along = Dot(offset, axis);
    // What remains after removing the part along the axis is the sideways distance. By default a
    // hero 6 ahead and 1.5 aside is hit, since 2.25 < 4.
    if (along >= 0 && along < projectileLenght && SqrLength(offset - axis * along) < projectileWidth * projectileWidth)
        hero->OnHitZoneHit(*this, *hero->HitZones()[0], hero->Position());
}
