/*
 * Repeats a show of shots, blasts and states for as long as the object lives. Work goes through
 * the three lists in this order and waits after each entry, while Fire and Explode turn an id into
 * a call with fixed damage.
 */
#include "tests/content/range/CRangePost.h"
#include "agents/actions/CAgentActionFreeze.h"
#include "agents/explosions/CExplosion.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "tests/content/range/CDummy.h"

DESCRIBE(CRangePost, CExtendedBehaviour)
    FIELDS(shots, way, speed, target, isEnemy, blasts, radius, states, patient, pause)
END

void CRangePost::OnStart() { StartRoutine(Work()); }

Routine CRangePost::Work() {
    // Two shots and one blast with a pause of 0.5 make a round of 1.5 seconds. Empty lists are
    // passed over.
    while (true) {
        for (EProjectileId shot : shots) {
            Fire(shot);
            co_await Seconds(pause);
        }
        for (EExplosionId blast : blasts) {
            Explode(blast);
            co_await Seconds(pause);
        }
        for (EDebuffType state : states) {
            // None stands for the freeze action here, which is no debuff. The post keeps the
            // action and ends it itself after the pause.
            if (state == EDebuffType::None) {
                auto* freeze = CAgentActionFreeze::Get(patient.Get(), Time::SinceLevelLoad(), pause);
                patient->AgentActionHandler.Add(freeze);
                co_await Seconds(pause);
                freeze->SetSuccess();
            } else {
                patient->AddDebuff(state);
                co_await Seconds(pause);
            }
        }
    }
}

// An enemy's shots hit the player, and the hero's hit enemies.
static LayerMask Victims(bool ofEnemy) { return ofEnemy ? CObjectLayerMask::Player() : CObjectLayerMask::Enemies(); }

void CRangePost::Fire(EProjectileId shot) {
    Vec3 muzzle = GetTransform().Position() + Vec3{0, 1, 0};
    // Muzzle and aim are both raised by 1, so a target at the post's own height gives a level
    // direction: from (0, 0, 0) to (0, 0, 10) it is (0, 0, 10). The direction is passed on without
    // being normalized.
    SShot order{.projectileId = shot,
                .damage = 12,
                .projectileSpeed = speed,
                .projectileMaxTravelDistance = 40,
                .startPosition = muzzle,
                .dir = target + Vec3{0, 1, 0} - muzzle,
                .targetPos = target,
                .owner = Get<CDummy>(),
                .traveledDistanceToShow = 1.5f,
                .sinData = SProjectileSin{2, 4},
                .staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry(),
                .damageGeometryCollisionLayerMask = Victims(isEnemy),
                .markerDisplayDelay = 0.7f,
                .markerDisplayDuration = 1.3f};
    CProjectilesManager& manager = *CurrentBattle::Projectiles();
    // Kinetic and sine shots leave here, before any explosion data is set.
    if (way == EProjectileType::Kinetic)
        return manager.FireProjectileKineticInDir(order);
    if (way == EProjectileType::Sin)
        return manager.FireProjectileKineticSinInDir(order);
    // Only shots that explode get this far. Each way other than Mortar is thrown as a grenade, on
    // a ballistic path.
    order.explosionData = SProjectileExplosionData{
        .explosionRadius = radius,
        .explosionId = way == EProjectileType::Mortar ? EExplosionId::Mortar : EExplosionId::Grenade};
    way == EProjectileType::Mortar ? manager.FireProjectileMortar(order) : manager.FireProjectileBalistics(order);
}

void CRangePost::Explode(EExplosionId blast) {
    // If the pool has no such explosion, this entry shows nothing and Work still waits its pause.
    if (auto* explosion = CPoolHolder::Current()->explosion.Get<CExplosion>(static_cast<int>(blast)))
        explosion->Explode(GetTransform().Position(), {0, 1, 0}, nullptr, 15, radius, 0, 0, 0, 0, Victims(isEnemy));
}
