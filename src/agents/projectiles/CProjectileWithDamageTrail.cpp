/*
 * Drops damage zones along the flight and hurts the hero when standing in one. Each update moves
 * the projectile first, then places a zone if it has flown far enough, then checks the zones. The
 * end is handled here ahead of the caller, because the projectile must stop while its fire still
 * fades; `hasEnded` keeps that from happening twice.
 */
#include "agents/projectiles/CProjectileWithDamageTrail.h"
#include "agents/CAgent.h"
#include "agents/CHitzone.h"
#include "battle/Battle.h"
#include "engine/CUtils.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Particles.h"
#include "platform/scene/Time.h"

DESCRIBE(CProjectileWithDamageTrail, CProjectileKinetic)
    FIELDS(damageDuration, damageRadius, fire)
    ATTRIBUTES(NEEDED(fire))
END

void CProjectileWithDamageTrail::OnBuild(BuildContext& context) {
    CProjectileBase::OnBuild(context);
    // The fire must not be switched off with the other renderers, since it fades out on its own.
    std::erase_if(renderersToDisableOnDestroyStart, [this](auto& renderer) { return renderer.Get() == fire.Get(); });
}

void CProjectileWithDamageTrail::InitWithDir(const SShot& shot) {
    // Zeros place the first zone in the first update and let it hurt without a pause.
    nextDamegePointDistance = nextDamegeTime = 0;
    damagePoints.Clear();
    hasEnded = false;
    CProjectileKinetic::InitWithDir(shot);
}

bool CProjectileWithDamageTrail::UpdateProjectile(float deltaTime, float time) {
    bool goesOn = CProjectileKinetic::UpdateProjectile(deltaTime, time);
    if (hasEnded)
        return goesOn;
    if (!detectColisions) { // the room is completed
        fire->EndWithin(destroyDelay);
        return goesOn;
    }
    UpdateDamageZones(Time::SinceLevelLoad());
    UpdateDamage(Time::SinceLevelLoad());
    // The flight is over, but the object stays for `destroyDelay`. OnProjectileDestroy has to run
    // before `hasEnded` is set, or its own check would skip it.
    if (!IsActive() && destroyDelay > 0) {
        OnProjectileDestroy(false);
        hasEnded = true;
        fire->EndWithin(destroyDelay);
    }
    return goesOn;
}

void CProjectileWithDamageTrail::OnProjectileDestroy(bool forceKill) {
    // The manager calls this again when it removes the projectile; that second call does nothing.
    if (!hasEnded)
        CProjectileKinetic::OnProjectileDestroy(forceKill);
}

// Places damage zones so that they slightly overlap.
void CProjectileWithDamageTrail::UpdateDamageZones(float time) {
    if (traveledDistance < nextDamegePointDistance)
        return;
    damagePoints.Add({CurrentPosition(), time});
    // With a radius of 1 the centres are 1.8 apart, so neighbouring circles overlap by 0.2.
    nextDamegePointDistance = traveledDistance + 1.8f * damageRadius;
}

void CProjectileWithDamageTrail::UpdateDamage(float time) {
    constexpr float timeBetweenHits = 0.5f;
    CAgent* hero = CurrentBattle::Hero();
    // One pause is shared by all zones, so overlapping ones don't add up their damage.
    if (!hero || time < nextDamegeTime)
        return;
    for (const SDamagePoint& burning : damagePoints) {
        // Horizontal: the fire is on the ground, the projectile flies above.
        Vec3 offset = CUtils::HorizontalVec3(hero->Position() - burning.pos);
        if (time - burning.createTime > damageDuration || SqrLength(offset) > damageRadius * damageRadius)
            continue;
        nextDamegeTime = time + timeBetweenHits;
        if (CHitzone* hitZone = GetClosestHitzoneToPoint(burning.pos, hero->HitZones()))
            hitZone->OnHit({.point = burning.pos, .normal = {}}, *this);
        // One zone is enough for this hit; the next can come half a second later.
        return;
    }
}
