/*
 * Runs a turret that the hero puts down: a hologram first, then a gun that aims and fires by
 * itself, then a dissolving model that goes back to its pool. Init must be called for each use.
 * OnUpdate drives the rest: it activates the turret once the hero has stepped away, keeps or
 * replaces the target, turns the head and fires, and starts DestroySelf when the time is up. The
 * phase is held by `isActive` and `destroyTime` together.
 */
#include "agents/summons/CAutoTurret.h"
#include "agents/CHitzone.h"
#include "agents/effects/CShaderEffectBehavir.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "agents/player/HeroSounds.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include "ai/CAgentEnemy.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CObjectLayer.h"
#include "battle/CParticleSystem.h"
#include "engine/CUtils.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Animator.h"
#include "platform/physics/Physics.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "services/CSoundEngine.h"
#include <limits>

DESCRIBE(CAutoTurret, CExtendedBehaviourBase)
    FIELDS(rotableHead, shootPoint, delayBetweenShoots, anim, muzzle, renderers, holoMaterial)
    ATTRIBUTES(NEEDED(anim, muzzle, rotableHead, shootPoint))
END

constexpr float activationDistance = 2; // distance from the hero at which it activates
constexpr float headSpeed = 20, shotSpeed = 50, shotReach = 200;
constexpr float dissolves = 2;
constexpr int doFireHash = Hash("DoFire");

static CAgent* Hero() { return Game().PlayerReference().Player.Get(); }

void CAutoTurret::OnPoolInit() {
    muzzle->Init();
    // Remembers the normal material before Init covers it with the hologram; Activate puts it
    // back.
    if (!renderers.empty())
        defaultMaterial = renderers[0]->GetMaterial();
}

void CAutoTurret::OnReturnToPool() {
    target = nullptr;
    // Releases whatever the callback holds while the turret lies in the pool.
    onActivate = nullptr;
}

void CAutoTurret::Init(float newDamage, float lifetime, Vec3 position, std::function<void()> activated) {
    damage = newDamage;
    destroyDelay = lifetime;
    isActive = false;
    currentPosition = position;
    // The maximum means that the lifetime hasn't started yet.
    destroyTime = std::numeric_limits<float>::max();
    currentRotation = {};
    GetTransform().SetPosition(currentPosition);
    rotableHead->SetRotation(currentRotation);
    onActivate = std::move(activated);
    SetMaterial(holoMaterial.Get());
}

void CAutoTurret::SetMaterial(Material* material) {
    for (const Ref<Renderer>& renderer : renderers) {
        // DestroySelf switches shadows off, so a reused turret needs them back.
        renderer->SetCastsShadows(true);
        material ? renderer->SetMaterial(material) : renderer->SetMaterials({});
    }
}

void CAutoTurret::OnUpdate() {
    float now = Time::SinceLevelLoad();
    const CAgent* hero = Hero();
    // Inactive means one of two phases: waiting, with `destroyTime` at the maximum, or dissolving,
    // with it at zero. Only the first may activate, and only when the hero is more than 2 units
    // away.
    if (!isActive) {
        if (destroyTime == std::numeric_limits<float>::max() && hero &&
            Distance(hero->Position(), currentPosition) > activationDistance)
            Activate();
        return;
    }
    if (now >= destroyTime) {
        StartRoutine(DestroySelf());
        return;
    }
    // The target is kept while it can be hit and seen, so the turret doesn't switch when another
    // enemy comes nearer.
    if (!target || target->IsDead() || target->IsImmortal() || !IsTargetVisible(*target))
        target = GetTarget();
    if (!target)
        return;
    Vec3 direction = Normalized(CUtils::HorizontalVec3(target->Position() - currentPosition));
    // Turns by a share of the remaining angle: a third at 60 frames a second. The limit of 1 keeps
    // a frame longer than 0.05 seconds from turning too far.
    currentRotation = Slerp(currentRotation, LookRotation(direction), std::min(headSpeed * Time::Delta(), 1.0f));
    rotableHead->SetRotation(currentRotation);
    // The shot takes the exact direction to the target, even while the head is still turning.
    if (now >= nextFireTime)
        DoFire(direction);
}

void CAutoTurret::Activate() {
    isActive = true;
    // Counted from the activation, so the time as a hologram doesn't shorten the lifetime.
    destroyTime = Time::SinceLevelLoad() + destroyDelay;
    nextFireTime = Time::SinceLevelLoad() + delayBetweenShoots;
    SetMaterial(defaultMaterial.Get());
    if (onActivate)
        onActivate();
}

// A new target restarts the pause before the next shot. The same target doesn't, if it was hidden for a frame.
CAgent* CAutoTurret::GetTarget() {
    CAgent* nearest = CEnemyTargetSensor::GetClosestVisibleEnemy(currentPosition + Vec3{0, 1, 0}, {}, nullptr, true);
    // `target` still holds the previous enemy here, because OnUpdate stores the result afterwards.
    // While no enemy is found, the pause starts over each frame.
    if (!nearest || nearest != target.Get())
        nextFireTime = Time::SinceLevelLoad() + delayBetweenShoots;
    return nearest;
}

// A ray from above the head to above the target's feet must meet this agent first; a wall or
// another enemy in between hides it. No hit within 100 units also counts as hidden.
bool CAutoTurret::IsTargetVisible(const CAgent& agent) const {
    Vec3 eye = rotableHead->Position() + Vec3{0, 1, 0}, offset = agent.Position() + Vec3{0, 1, 0} - eye;
    std::optional<RayHit> hit = Physics::Ray(eye, Normalized(offset), 100,
                                             CObjectLayerMask::Enemies() | CObjectLayerMask::StaticGeometry() |
                                                 CObjectLayerMask::EyeSensorCollider());
    if (!hit)
        return false;
    CHitzone* zone = CHitzone::Of(*hit->collider);
    auto* met = zone ? dynamic_cast<CAgent*>(zone->HitZoneOwner()) : nullptr;
    // The collider may belong to a hitzone or to another part of the body. Without an agent from
    // the hitzone, the parents of the hit object are searched.
    return (met ? met : hit->object->InParents<CAgent>()) == &agent;
}

void CAutoTurret::DoFire(Vec3 direction) {
    nextFireTime = Time::SinceLevelLoad() + delayBetweenShoots;
    CSoundEngine::PlaySound(HeroSounds::turretShot, &GetObject());
    anim->SetTrigger(doFireHash);
    muzzle->Play();
    Game().ProjectilesManager->FireProjectileKineticInDir(
        {.projectileId = EProjectileId::ProjectileRed,
         .damage = damage,
         .projectileSpeed = shotSpeed,
         .projectileMaxTravelDistance = shotReach,
         .startPosition = shootPoint->Position(),
         .dir = direction,
         .staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry(),
         .damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies()});
}

Routine CAutoTurret::DestroySelf() {
    // Stops aiming and firing at once, and keeps OnUpdate from starting this routine again.
    isActive = false;
    destroyTime = 0; // so that it doesn't activate again
    for (const Ref<Renderer>& renderer : renderers) {
        renderer->SetCastsShadows(false);
        // Each renderer's own material is changed, so other turrets don't dissolve too.
        Material* own = renderer->OwnMaterial();
        own->SetKeyword("_DISSOLVE_ON", true);
        own->Set(CShaderEffectBehavir::CVarying::StartTimeValue, Time::SinceLevelLoad());
    }
    co_await Seconds(dissolves);
    // The pools may be gone after the wait, for example when the scene has ended.
    if (CPoolHolder* pools = CPoolHolder::Current())
        pools->others.Return(&GetObject());
}
