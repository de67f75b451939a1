/*
 * Runs a projectile from launch to end. InitWithDir copies the shot and resets what a reused
 * object still carries; UpdateProjectile then moves it step by step through DoMove, which looks
 * for walls and lets OnBeforeProjectileMove block the path. A hit on a wall sets destroyTime: the
 * listed renderers go dark at once, and updates return true without moving until that time is
 * reached. False means that the flight is over. OnProjectileDestroy handles the end with callback,
 * effect and explosion.
 */
#include "agents/projectiles/CProjectileBase.h"
#include "agents/CAgent.h"
#include "agents/CHitzone.h"
#include "agents/effects/Effects.h"
#include "agents/explosions/CExplosion.h"
#include "battle/CObjectLayer.h"
#include "engine/CUtils.h"
#include "platform/render/Light.h"
#include "platform/render/Renderer.h"
#include "platform/render/Trail.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"

DESCRIBE(CProjectileBase, CExtendedBehaviour)
    FIELDS(particleOnDestroy, trail, renderersToDisableOnDestroyStart, destroyDelay, debug, canDoColisionsDamage,
           enemyLook, championLook)
END

void CProjectileBase::OnBuild(BuildContext&) {
    if (!trail)
        trail = InChildren<Trail>(true);
    // A model with a ChampionLook must also have a child named Look.
    if (Transform* look = GetTransform().Find("ChampionLook")) {
        championLook = &look->GetObject();
        enemyLook = &GetTransform().Find("Look")->GetObject();
    }
    // An authored list is kept as it is. The trail is left out, so that it isn't switched off with
    // the rest while destroyDelay runs.
    if (renderersToDisableOnDestroyStart.empty())
        for (Renderer* renderer : AllInChildren<Renderer>(true))
            if (trail != renderer)
                renderersToDisableOnDestroyStart.push_back(renderer);
}

// SetScale multiplies this full width; reading the current width there instead would shrink it
// again and again.
void CProjectileBase::OnCreate() { trailWidth = trail ? trail->Width() : 0; }

// Lets go of the last shooter and callback while the projectile lies in the pool.
void CProjectileBase::OnReturnToPool() {
    owner = nullptr;
    onDestroy = nullptr;
}

LayerMask CProjectileBase::GetStaticGeometrysssLayerMask() {
    return CObjectLayerMask::StaticGeometry() | LayerMask::Of(CObjectLayer::ShieldGuard());
}

// --- Launch ---------------------------------------------------------------------------------------------------------

void CProjectileBase::InitWithDir(const SShot& shot) {
    // Each launch clears the blast, so one for this flight has to be set afterwards.
    explosion = {};
    startPosition = shot.startPosition;
    SetPosition(startPosition);
    startDirection = Normalized(shot.dir);
    SetDirection(startDirection);
    owner = shot.owner;
    traveledDistance = 0;
    staticGeometryCollisionLayerMask = shot.staticGeometryCollisionMask;
    damageLayerMask = shot.damageGeometryCollisionLayerMask;
    maxtravelDistance = shot.projectileMaxTravelDistance;
    destroyTime = std::nullopt;
    force = shot.force;
    projectileSpeed = shot.projectileSpeed;
    damageMod = shot.damageMod;
    damage = shot.damage;
    showAfterDistance = shot.traveledDistanceToShow;
    isScaledUp = false;
    detectColisions = true;
    isLastShoot = shot.isLastShoot;
    onDestroy = shot.onDestroy;
    ShowSide();
    SetScale(0);
    for (const Ref<Renderer>& renderer : renderersToDisableOnDestroyStart)
        if (renderer)
            renderer->SetEnabled(true);
    // Must follow the fields above, because it already moves the projectile and can hit something.
    // A hit here sets destroyTime, which a later reset would wipe out.
    SetInitialOffset();
    // Cleared last, so that the jump to the start leaves no streak.
    if (trail)
        trail->Clear();
}

// Shows the enemy look if it can damage the hero, else the champion look.
void CProjectileBase::ShowSide() {
    if (!championLook || !enemyLook)
        return;
    bool hurtsHero = damageLayerMask.Has(CObjectLayer::Player());
    enemyLook->SetActive(hurtsHero);
    championLook->SetActive(!hurtsHero);
    if (auto* light = (hurtsHero ? enemyLook : championLook)->Get<Light>(); trail && light)
        trail->SetColor(light->GetColor());
}

void CProjectileBase::InitWithTargetPos(const SShot& shot) {
    SShot level = shot;
    // Drops the difference in height: the projectile flies level even if the target is higher or
    // lower.
    level.dir = Normalized(CUtils::HorizontalVec3(shot.targetPos - shot.startPosition));
    InitWithDir(level);
}

// Hits everything in its path, but always ends at the full distance, even behind a wall.
void CProjectileBase::SetInitialOffset() {
    Vec3 target = currentPosition + direction * showAfterDistance;
    DoMove(currentPosition, target, Time::SinceLevelLoad());
    // The skipped stretch counts towards the maximum distance; UpdateScale subtracts it again.
    traveledDistance += showAfterDistance;
    SetPosition(target);
}

void CProjectileBase::SetPosition(Vec3 position) {
    currentPosition = position;
    GetTransform().SetPosition(position);
}

void CProjectileBase::SetDirection(Vec3 newDirection) {
    direction = newDirection;
    GetTransform().SetForward(newDirection);
}

void CProjectileBase::SetScale(float scale) {
    GetTransform().SetLocalScale({scale, scale, scale});
    if (trail)
        trail->SetWidth(trailWidth * scale);
}

// --- Flight ---------------------------------------------------------------------------------------------------------

bool CProjectileBase::UpdateProjectile(float deltaTime, float time) {
    if (destroyTime)
        return time < *destroyTime;
    // Tested before the move, so the last step can go past the maximum.
    if (traveledDistance > maxtravelDistance)
        return false;
    UpdateScale();
    Vec3 target = GetTargetMovePos(deltaTime);
    const bool isFree = DoMove(currentPosition, target, time) || ContinuesAfterHit();
    // A blocked projectile stays where DoMove left it. The result is true even without a delay, so
    // the end comes with a later update.
    if (!isFree || destroyTime)
        return true;
    SetPosition(target);
    // Counts speed times time, whatever the length of the direction: a turning rocket with a
    // shorter direction covers less ground than this.
    traveledDistance += projectileSpeed * deltaTime;
    return true;
}

Vec3 CProjectileBase::GetTargetMovePos(float deltaTime) {
    return currentPosition + direction * projectileSpeed * deltaTime;
}

// Grows to full size within the first half unit.
void CProjectileBase::UpdateScale() {
    if (isScaledUp)
        return;
    // With showAfterDistance 1 and 1.25 travelled the scale is 0.5; from 1.5 on it is 1 and no
    // longer updated.
    float scale = std::min(std::max(traveledDistance - showAfterDistance, 0.0f) * 2, 1.0f);
    SetScale(scale);
    isScaledUp = scale >= 0.999999f;
}

// True if the path was free. The wall is found first, because it shortens the path that
// OnBeforeProjectileMove gets; that call may shorten it further. If it reports a block, the wall
// behind isn't hit.
bool CProjectileBase::DoMove(Vec3 from, Vec3 to, float time) {
    SHittedGeometry wall = FindGeometry(from, to);
    // Stops just before the wall, so that the next ray doesn't start inside it, even in a corner.
    constexpr float hair = 0.001f;
    Vec3 end = wall.hitZone ? MoveTowards(wall.hit.point, from, hair) : to;
    bool wasBlockedByEnemy = OnBeforeProjectileMove(from, end, time);
    if (!wasBlockedByEnemy && wall.hitZone) {
        wall.hitZone->OnHit(wall.hit, *this);
        OnProjectileColllisionWithGeometry(*wall.hitZone, wall.hit, time);
    }
    SetPosition(end);
    return !wasBlockedByEnemy && !wall.hitZone;
}

// The nearest object on the path that has a hitbox and isn't the shooter.
CProjectileBase::SHittedGeometry CProjectileBase::FindGeometry(Vec3 from, Vec3 to) const {
    // Looks a fifth further than the step: a step of 1 already meets a wall at 1.2.
    float length = 1.2f * Distance(from, to);
    std::optional<RayHit> nearest = Physics::Ray(from, to - from, length, staticGeometryCollisionLayerMask);
    if (!nearest)
        return {};
    // One ray is enough if the nearest object counts. Only when it doesn't, such as the shooter's
    // own hitbox, are up to MAX_HITS hits collected and sorted by distance.
    if (CHitzone* hitZone = FindHitzone(*nearest))
        return {*nearest, hitZone};
    std::array<RayHit, MAX_HITS> hits;
    int count = Physics::RayAll(from, to - from, length, staticGeometryCollisionLayerMask, hits);
    CUtils::CSortedHitsEnmuerator sorted;
    sorted.Init(hits.data(), count, from);
    while (sorted.MoveNext())
        if (CHitzone* hitZone = FindHitzone(*sorted.Current))
            return {*sorted.Current, hitZone};
    return {};
}

CHitzone* CProjectileBase::FindHitzone(const RayHit& hit) const {
    CHitzone* hitZone = CHitzone::Of(*hit.collider);
    // Without an owner, every hitbox counts.
    const CAgent* shooter = owner.Get();
    return hitZone && (!shooter || hitZone->HitZoneOwner() != shooter) ? hitZone : nullptr;
}

bool CProjectileBase::OnBeforeProjectileMove(Vec3, Vec3&, float) { return false; }

void CProjectileBase::OnProjectileColllisionWithGeometry(CHitzone&, const RayHit&, float time) {
    SetDestroyTime(time + destroyDelay);
}

// Never below a fifth: a damageMod of 0.05 still gives 0.2.
float CProjectileBase::DamageMod() const { return std::max(damageMod, 0.2f); }

// --- End ------------------------------------------------------------------------------------------------------------

void CProjectileBase::SetDestroyTime(float time) {
    // Only switched off, not removed, as InitWithDir switches them on again for the next flight.
    for (const Ref<Renderer>& renderer : renderersToDisableOnDestroyStart)
        if (renderer)
            renderer->SetEnabled(false);
    destroyTime = time;
}

// The callback comes first, before effect and blast. A forced end skips only the blast.
void CProjectileBase::OnProjectileDestroy(bool forceKill) {
    if (onDestroy)
        onDestroy(*this);
    Effects::PlaceOneOf(particleOnDestroy, currentPosition);
    if (!forceKill)
        TryExplode();
}

// Does nothing without an explosion id or if the pool hands out none. The settings aren't cleared,
// so a rocket that explodes at a ricochet can do so again later.
void CProjectileBase::TryExplode() {
    if (explosion.explosionId == EExplosionId::None)
        return;
    if (auto* spawned = CPoolHolder::Take<CExplosion>(explosion.explosionId))
        spawned->Explode(currentPosition, {0, 1, 0}, owner.Get(), damage, explosion.explosionRadius,
                         explosion.explosionImpactForce, explosion.cameraShakeExplosionRadius,
                         explosion.cameraShakeExplosionForce, explosion.cameraShakeExplosionDuration, damageLayerMask);
}

void CProjectileBase::DestroyAfterRoomEnds() {
    detectColisions = false;
    damageLayerMask = LayerMask(); // its explosion does no damage either
    // Marks the growth as finished; otherwise UpdateScale would overwrite the shrinking scale
    // while the projectile still flies.
    isScaledUp = true;
    StartRoutine(DoDestroyAfterRoomEnds());
}

Routine CProjectileBase::DoDestroyAfterRoomEnds() {
    constexpr float seconds = 0.5f;
    for (float t = 0; t < seconds;) {
        co_await NextFrame();
        t += Time::Delta();
        // Half size after 0.25 seconds, nothing left after 0.5.
        SetScale(std::max(1 - 2 * t, 0.0f));
    }
    // Sets the end to the present moment, so there is no further delay.
    SetDestroyTime(Time::SinceLevelLoad());
}
