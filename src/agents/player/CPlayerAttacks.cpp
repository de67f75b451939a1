// Attacks of the super items, and those that abilities add to a shot.
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerBlades.h"
#include "agents/player/HeroSounds.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "agents/summons/CSamuraiStorm.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include "ai/CAgentEnemy.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/CObjectLayer.h"
#include "battle/CParticleSystem.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "engine/CUtils.h"
#include "platform/render/Particles.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "pools/EPoolOthers.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"

static CProjectilesManager& Shots() { return *Game().ProjectilesManager; }
static float BaseDamage() { return Run().BaseDamage(); }

// The radius comes before the force here, the reverse of the order in the struct. Both are floats,
// so the compiler won't notice if a caller swaps them.
static SProjectileExplosionData Explosion(EExplosionId id, float radius, float force) {
    return {.explosionImpactForce = force, .explosionRadius = radius, .explosionId = id};
}

// --- Super items ----------------------------------------------------------------------------------------------------

void CPlayer::FireGrenadeSuperItem(float damage) {
    CSoundEngine::PlaySound(HeroSounds::throwing, &GetObject());
    CAgentEnemy* enemy = CEnemyTargetSensor::GetClosestVisibleEnemy(Position(), {}, this, true);
    // Without a visible enemy he throws straight ahead. The height is dropped before normalising,
    // so the throw starts level even if the enemy stands higher or lower.
    Vec3 offset = enemy ? enemy->Position() - Position() : GetTransform().Forward();
    Throw(Normalized(CUtils::HorizontalVec3(offset)), damage, 20, 4);
}

// Shared by the super item and FireGrenadeMadness, which differ in damage, speed and radius. The
// direction should be normalised by the caller, as both do. The grenade starts 1 unit above the
// hero's position.
void CPlayer::Throw(Vec3 direction, float damage, float speed, float radius) {
    Shots().FireProjectileBouncingBall({.projectileId = EProjectileId::GrenadeSuperItem,
                                        .damage = damage,
                                        .projectileSpeed = speed,
                                        .startPosition = Position() + Vec3{0, 1, 0},
                                        .dir = direction,
                                        .owner = this,
                                        .explosionData = Explosion(EExplosionId::Grenade, radius, 5),
                                        .staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry(),
                                        .damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies()});
}

void CPlayer::FireMolotovSuperItem(float damage) {
    CSoundEngine::PlaySound(HeroSounds::throwing, &GetObject());
    CAgentEnemy* enemy = CEnemyTargetSensor::GetClosestVisibleEnemy(Position(), {}, this, true);
    // The second search differs only in its last argument and runs only if the first finds nobody.
    if (!enemy)
        enemy = CEnemyTargetSensor::GetClosestVisibleEnemy(Position(), {}, this, false);
    Vec3 position = enemy ? enemy->Position() : Position() + GetTransform().Forward() * 5;
    // Three bottles are thrown, in this order. For an enemy at x = 10 they are aimed at x = 12, 8
    // and 10 with the same z. Without an enemy the shift is 0, so all three go to the point 5
    // units ahead.
    for (float aside : {2, -2, 0})
        Shots().FireProjectileBalistics({.projectileId = EProjectileId::Molotov,
                                         .damage = damage,
                                         .projectileSpeed = 15,
                                         .projectileMaxTravelDistance = 200,
                                         .startPosition = Position() + Vec3{0, 1, 0},
                                         .targetPos = position + Vec3{enemy ? aside : 0, 0, 0},
                                         .owner = this,
                                         .explosionData = Explosion(EExplosionId::MolotovSuperItem, 3, 5),
                                         .staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry(),
                                         .damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies()});
}

void CPlayer::PlayFreezeWaveParticle() {
    CSoundEngine::PlaySound(HeroSounds::freezeWave, &GetObject());
    PlayEffect(freezeWaveParticle);
}

void CPlayer::PlayTimeMachineParticle(float duration, float timeScale) {
    StartRoutine(DoPlayTimeMachine(duration, timeScale));
}

Routine CPlayer::DoPlayTimeMachine(float duration, float timeScale) {
    if (timeMachineParticle) {
        // The marks go out one by one until the slow motion ends.
        const std::vector<Particles*> marks = timeMachineParticle->AllInChildren<Particles>(true);
        // Each mark lives one step longer than the one before. For a duration of 4, a timeScale of
        // 0.5 and 4 marks the step is 0.5, so they last 0.5, 1, 1.5 and 2. With no marks the
        // quotient is never used, as the loop doesn't run.
        const float each = duration * timeScale / static_cast<float>(marks.size()); // in game time
        for (size_t i = 0; i < marks.size(); i++)
            marks[i]->SetLife(each * static_cast<float>(i + 1));
    }
    // The lifetimes are set before the effect starts playing.
    PlayEffect(timeMachineParticle);
    CSoundEngine::PlaySound(HeroSounds::timeMachineStart, &GetObject());
    co_await Seconds(duration);
    // The effect may be gone after a wait, so it is tested again after each one. The raw pointers
    // in marks are not used past the first wait.
    if (timeMachineParticle)
        timeMachineParticle->Stop();
    CSoundEngine::PlaySound(HeroSounds::timeMachineEnd, &GetObject());
    // The object stays active for another half second after Stop, and only then is switched off.
    co_await Seconds(0.5f);
    if (timeMachineParticle)
        timeMachineParticle->GetObject().SetActive(false);
}

void CPlayer::PlayBoxerParticle() { PlayEffect(boxerParticle); }

void CPlayer::PlayEffect(const Ref<CParticleSystem>& effect) {
    // The effects are optional in the template. Callers play their sound themselves, so it is
    // heard even if the effect is missing.
    if (!effect)
        return;
    effect->GetObject().SetActive(true);
    effect->Play();
}

void CPlayer::UseBlades(bool state) {
    if (bladesAbility)
        bladesAbility->UseBlades(state);
    CSoundEngine::PlaySound(state ? HeroSounds::bladesOn : HeroSounds::bladesOff, &GetObject());
}

void CPlayer::FoldBlades() {
    if (bladesAbility)
        bladesAbility->Fold();
}

// --- Attacks added to a shot ----------------------------------------------------------------------------------------

// At the target and 55 degrees to both sides.
static std::array<Vec3, 3> ThreeDirections(Vec3 from, Vec3 target) {
    constexpr float angle = 55;
    Vec3 ahead = Normalized(target - from);
    // The turn is about the vertical axis, so the side shots keep the slope of the middle one when
    // the target is higher or lower.
    return {RotateY(ahead, -angle), ahead, RotateY(ahead, angle)};
}

void CPlayer::FireThreeAutoRockets(CAgent* target) {
    if (!target)
        return;
    // Each rocket has the same target, whatever its first direction, and carries 0.58 of the base
    // damage. With a base of 100 that is 58 for one and 174 if all three hit.
    for (Vec3 direction : ThreeDirections(CenterPoint(), target->CenterPoint())) {
        CSoundEngine::PlaySound(HeroSounds::rocketStrike, &GetObject());
        Shots().FireProjectileAutoRocket({.projectileId = EProjectileId::AutoRocket,
                                          .damage = BaseDamage() * 0.58f,
                                          .projectileSpeed = 30,
                                          .startPosition = CenterPoint(),
                                          .dir = direction,
                                          .owner = this,
                                          .targetAgent = target,
                                          .explosionData = Explosion(EExplosionId::Grenade, 3.5f, 0),
                                          .staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry(),
                                          .damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies(),
                                          .useAbilities = false});
    }
}

void CPlayer::FireGrenadeMadness(CAgent* target) {
    if (!target)
        return;
    // Unlike the rockets, the grenades get only a direction and no target. Each carries 0.4 of the
    // base damage: 40 of 100. The sloped direction is passed on as it is, while the super item
    // throws level.
    for (Vec3 direction : ThreeDirections(CenterPoint(), target->CenterPoint()))
        Throw(direction, BaseDamage() * 0.4f, 30, 3.5f);
}

void CPlayer::FireLoneWolf(CAgent* target) {
    if (!target)
        return;
    CSoundEngine::PlaySound(HeroSounds::wolf, &GetObject());
    // Starts from Damage(), not from the base damage as the other added shots do. The factor of
    // 0.48 is handed over separately as damageMod and must not be multiplied into the damage as
    // well.
    Shots().FireProjectileAutoRocket({.projectileId = EProjectileId::LoneWolf,
                                      .damage = Damage(),
                                      .projectileSpeed = 20,
                                      .startPosition = CenterPoint(),
                                      .dir = Normalized(target->CenterPoint() - CenterPoint()),
                                      .owner = this,
                                      .targetAgent = target,
                                      .explosionData = Explosion(EExplosionId::LoneWolf, 1, 0),
                                      .staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry(),
                                      .damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies(),
                                      .damageMod = 0.48f,
                                      .useAbilities = false});
}

// Three shells in a row: in front of the target, on it and behind it.
void CPlayer::FireCloseAirSupport(CAgent* target) {
    // The grid is needed to keep the shells inside the room; without one there is no strike.
    const CRoomGrid* grid = CurrentBattle::Grid();
    if (!target || !grid)
        return;
    CSoundEngine::PlaySound(HeroSounds::airSupport, &GetObject());
    Vec3 low = grid->LeftBottomPosition(), high = grid->RightTopPosition();
    // The row lies on the line from the hero to the target, 4 units apart. With the hero at z = 0
    // and the target at z = 10 the shells are aimed at 6, 10 and 14.
    Vec3 step = Normalized(target->CenterPoint() - CenterPoint()) * 4;
    Vec3 position = target->CenterPoint() - step;
    for (int i = 0; i < 3; i++, position += step) {
        // A point outside the grid is replaced by the target's centre. If the room in that example
        // ends at z = 12, the third shell falls at 10 instead of 14.
        if (position.x < low.x || position.x > high.x || position.z < low.z || position.z > high.z)
            position = target->CenterPoint();
        // Each shell starts 50 units above its point. The delays are 0, 0.15 and 0.3, so they come
        // one after another, beginning with the one nearest to the hero.
        Shots().FireProjectileMortarDown({.projectileId = EProjectileId::RocketWithMarker,
                                          .damage = BaseDamage() * 0.55f,
                                          .projectileSpeed = 100,
                                          .startPosition = position + Vec3{0, 50, 0},
                                          .targetPos = position,
                                          .owner = this,
                                          .delay = 0.15f * static_cast<float>(i),
                                          .force = 2,
                                          .explosionData = Explosion(EExplosionId::AirSupport, 3, 5),
                                          .staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry(),
                                          .damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies(),
                                          .markerDisplayDuration = 0.7f});
    }
}

void CPlayer::FireSamuraiStorm(CAgent* target) {
    const CRoomGrid* grid = CurrentBattle::Grid();
    // The pool is asked only when there is a target and a grid, so no storm is taken and then left
    // unused. An empty result ends the attack without a sound.
    auto* storm = target && grid ? CPoolHolder::Take<CSamuraiStorm>(EPoolOthers::Storm) : nullptr;
    if (!storm)
        return;
    constexpr Vec3 edge{1, 1, 1};
    // The storm starts at the hero and gets the room's bounds, drawn in by 1 unit on each side.
    // The target only has to exist; it isn't passed on.
    storm->Init(CenterPoint(), grid->LeftBottomPosition() + edge, grid->RightTopPosition() - edge);
    CSoundEngine::PlaySound(HeroSounds::storm, &GetObject());
}
