/*
 * Runs an enemy from spawn to death, deals and receives its damage, and fires its weapons. Hits
 * pass a dodge roll before the base class handles them, and damage to health goes through
 * SetHealth, which can lead to OnDie. OnDie releases the authored successors and then the shrapnel
 * granted by the hero's abilities. Attacks arrive as actions in OnActionHandler, which hands them
 * to the motor or to DoFire, where weapon data becomes a shot for the projectile manager. The
 * canSpawnOnDead flag links the phases: DoSpawn sets it, InstaKill clears it and OnDie reads it.
 */
#include "ai/CAgentEnemy.h"
#include "agents/CHitzone.h"
#include "agents/actions/CAgentActionChargeAi.h"
#include "agents/actions/CAgentActionFireAi.h"
#include "agents/actions/CAgentActionJumpAi.h"
#include "agents/explosions/CExplosion.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "agents/projectiles/IProjectile.h"
#include "ai/AiSounds.h"
#include "ai/CAiStateBase.h"
#include "ai/CEnemyCollider.h"
#include "ai/CEnemyManager.h"
#include "ai/Shots.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "battle/grid/IIHaveCollider.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigEnemyWeaponMortar.h"
#include "data/records/CConfigEnemyWeaponSinus.h"
#include "engine/CDebugger.h"
#include "engine/CUtils.h"
#include "platform/content/BuildContext.h"
#include "platform/maths/Random.h"
#include "platform/text/Format.h"
#include "pools/CPoolIdEnemies.h"
#include "run/CPlayerInfo.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include "services/CSoundEngine.h"

DESCRIBE(CAgentEnemy, CAgentAi)
    FIELDS(spawnsAfterDeath)
END

constexpr uint32_t deathSound = 3046156865;

// --- Lifecycle -------------------------------------------------------------------------------------------------------

void CAgentEnemy::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    CAgentAi::DoSpawn(newPosition, rotation, initialHealth);
    // An InstaKill in a previous life leaves this false, so each spawn has to set it again or the
    // reused enemy would release nothing when it dies.
    canSpawnOnDead = true;
    enemyCollider->SetTouching(false); // until it becomes active: it may have spawned on top of the hero
    CSoundEngine::PlaySound(AiSounds::spawn, &GetObject());
}

void CAgentEnemy::LoadBalancedUpdate() {
    CAgentAi::LoadBalancedUpdate();
    // The IsDead test keeps a corpse below the floor from being killed and reported again on each
    // update.
    if (!IsUnderground() || IsDead())
        return;
    // Killing comes first because the throw below ends the update; otherwise a lost enemy would
    // stay alive and keep the room from being cleared.
    InstaKill();
    CDebugger::Fatal::LogError(Format("Enemy out of room: {0}", AiId()), &GetObject());
    throw std::runtime_error("Enemy was out of room");
}

void CAgentEnemy::InstaKill() {
    // Both preparations must precede SetHealth: OnDie reads canSpawnOnDead, and immortality has to
    // be gone before the health drops to 0.
    canSpawnOnDead = false;
    DropImmortality();
    SetHealth(0, true, true);
}

void CAgentEnemy::OnDie(float victimDamage) {
    CSoundEngine::PlaySound(deathSound, &GetObject());
    // Spawn before the corpse is removed from the lists, or the room would count as cleared.
    if (CEnemyManager* manager = CurrentBattle::Enemies(); manager && canSpawnOnDead)
        for (EAiId id : spawnsAfterDeath)
            manager->SpawnAi(id, Position(), Quat(), 0);
    // The base runs after the successors exist, and the shrapnel comes last. The damage passed in
    // here also sets the strength of that shrapnel.
    CAgentAi::OnDie(victimDamage);
    UpdateShrapnels(victimDamage);
}

void CAgentEnemy::PlaySoundFromAnim(int event) {
    if (CAiStateBase* state = CurrentState())
        state->OnAnimEvent(event);
}

// --- Damage ----------------------------------------------------------------------------------------------------------

void CAgentEnemy::DoExternalDamage(int damage) {
    // This path makes no dodge roll. The hero is credited with the full amount even if less health
    // was left: 10 damage against 3 health counts as 10.
    CurrentBattle::ShowText(EFloatingTextPart::Normal, damage, CenterPoint());
    if (CAgent* hero = CurrentBattle::Hero())
        hero->IncreaseDamageDealt(damage);
    SetHealth(Health() - static_cast<float>(damage), true, false);
}

bool CAgentEnemy::TryDodge() {
    // The chance must exceed the roll: with 0.25 a roll of 0.1 dodges and a roll of 0.25 does not.
    // The strict comparison means a chance of 0 can't win against a roll of 0.
    if (DodgeChance() <= Random::Value())
        return false;
    CurrentBattle::ShowDodge(*this);
    return true;
}

void CAgentEnemy::OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) {
    if (TryDodge())
        return;
    // Taken before the base processes the hit, so nothing the base does to the projectile can
    // change the push.
    Vec3 push = projectile.Force();
    CAgentAi::OnHitZoneHit(projectile, hitZone, position);
    // Each Knockback ability adds half of the basic push: with two of them the factor is 1 + 0.5 *
    // 2 = 2, which hitForceMod then scales for this enemy.
    float knockbacks = static_cast<float>(CurrentBattle::AbilityCount(EAbilityId::Knockback));
    Motor->AddForce(push * ((1 + 0.5f * knockbacks) * Config->hitForceMod));
}

void CAgentEnemy::OnHitZoneExplosionHit(CExplosion& explosion) {
    if (!TryDodge())
        CAgentAi::OnHitZoneExplosionHit(explosion);
}

void CAgentEnemy::OnCollision(IIHaveCollider& causer) {
    CAgentAi::OnCollision(causer);
    Motor->OnCollision(causer);
}

void CAgentEnemy::OnCollisionDamageTick(IIHaveCollider& causer) {
    // The base tick runs for each causer; the extra damage applies just when the collider belongs
    // to an explosion. For other owners, or none, the cast gives null. This damage can't be
    // dodged, since it skips TryDodge.
    CAgentAi::OnCollisionDamageTick(causer);
    if (auto* fire = dynamic_cast<CExplosion*>(causer.CollisionOwner())) // burning ground
        DoExternalDamage(Truncate(fire->Damage()));
}

static float AttackMod() {
    // The remote value scales enemy attacks globally, the second factor belongs to the current
    // battle. Projectiles and explosions both use the product.
    return CCloudServices::Value(ERemoteConfigKeys::EnemyAttack).FloatValue * CurrentBattle::IncommingDamageMod();
}

CAgent::SProjectileHitInfo CAgentEnemy::GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) {
    SProjectileHitInfo info = CAgentAi::GetShootersProjectileDamage(projectile, hitZone);
    CPlayerInfo* run = CurrentBattle::RunIfAny();
    bool isHero = dynamic_cast<CAgent*>(hitZone.HitZoneOwner()) == CurrentBattle::Hero();
    // Resistance counts just for the hero and within a run, otherwise it is 0. With 0.2 the hero
    // takes 80 % of the modified damage. Explosions below don't use it.
    float resistance = run && isHero ? run->GetSpecialBonuss(EItemSpecialBonus::ProjectileResistance, 0) : 0;
    info.damage *= AttackMod() * (1 - resistance);
    return info;
}
CAgent::SProjectileHitInfo CAgentEnemy::GetShootersExplosionDamage(CExplosion& explosion, CAgent&) {
    return {.damage = explosion.Damage() * AttackMod()};
}

// --- Attacks --------------------------------------------------------------------------------------------------------

void CAgentEnemy::OnActionHandler(CAgentAction& action) {
    CAgentAi::OnActionHandler(action);
    // Handlers are also called for actions that are no longer active; without this test such a
    // call could start the jump, charge or shot again.
    if (!action.IsActive())
        return;
    if (auto* jump = action.As<CAgentActionJumpAi>())
        Motor->DoJump(*jump);
    else if (auto* charge = action.As<CAgentActionChargeAi>())
        DoCharge(*charge);
    else if (auto* fire = action.As<CAgentActionFireAi>())
        DoFire(*fire);
}

void CAgentEnemy::DoCharge(CAgentActionChargeAi& action) {
    Vec3 offset = action.TargetPos - Position();
    // Limits the charge to the target's distance, so it doesn't overshoot: with a MaxDistance of
    // 5, a target 8 away gives 5 and a target 3 away gives 3. The direction is flattened, so the
    // end point keeps the enemy's height.
    float distance = std::min(action.MaxDistance, Length(offset));
    Motor->DoCharge(Position() + Normalized(CUtils::HorizontalVec3(offset)) * distance, action.Duration);
}

// Runs when the shot is fired, which only happens while the shooter is alive. The closure is small enough to need no
// allocation for a plain shot.
std::function<void()> CAgentEnemy::FireStart(CAgentActionFireAi& action) {
    // The value -1 means no flash. The closure copies this index and the sound, so it doesn't need
    // the action to exist when the shot finally starts.
    int flash = action.PlayMuzzle ? action.ShootPointId : -1;
    auto fired = [this, flash, sound = action.SoundId] { OnShotFired(flash, sound); };
    // An empty std::function throws when called, so the wrapper is built just when the action
    // brings its own callback, which then runs before flash and sound.
    if (!action.OnFireStart)
        return fired;
    return [fired, then = action.OnFireStart] {
        then();
        fired();
    };
}

void CAgentEnemy::OnShotFired(int shootPoint, uint32_t sound) {
    // The cast keeps the comparison signed, so -1 passes quietly to the sound. An index past the
    // end is logged, and the sound still plays.
    if (shootPoint >= static_cast<int>(ShootPointCount()))
        Log::Error(Format("{0} has no shoot point {1}", AiId(), shootPoint), this);
    else if (shootPoint >= 0)
        GetRangedShootPoint(shootPoint).PlayParticle();
    CSoundEngine::PlaySound(sound, &GetObject());
}

void CAgentEnemy::DoFire(CAgentActionFireAi& action) {
    auto* manager = CurrentBattle::Projectiles();
    auto* weapon = GetWeapon<CConfigEnemyWeapon>(action.WeaponId);
    // Checked before the manager, so a wrong weapon id is reported even when there is nothing to
    // fire with.
    if (!weapon)
        return Log::Error(Format("{0} fires {1}, but doesn't have this weapon", AiId(), action.WeaponId), this);
    if (!manager)
        return;
    SShot shot = Shots::Of(*weapon, action);
    shot.onFireStart = FireStart(action);
    // A bonus of 0.3 leaves 70 % of the speed. It applies to the kinetic, sinus and path cases;
    // ballistic and mortar shots keep their speed.
    float slowed = 1 - CurrentBattle::AbilityBonus(EAbilityId::SlowProjectile);
    switch (weapon->projectileType) {
    case EProjectileType::Kinetic:
        shot.projectileSpeed *= slowed;
        return manager->FireProjectileKineticInDir(std::move(shot));
    case EProjectileType::Balistic:
        return manager->FireProjectileBalistics(std::move(shot));
    case EProjectileType::Mortar: {
        // The projectile type decides which record class is expected, so a weapon of type Mortar
        // must be stored as this class. The same holds for Sin below.
        auto* mortar = GetWeapon<CConfigEnemyWeaponMortar>(action.WeaponId);
        shot.markerDisplayDelay = mortar->markerDisplayDelay;
        shot.markerDisplayDuration = mortar->markerDisplayDuration;
        return manager->FireProjectileMortar(std::move(shot));
    }
    case EProjectileType::Sin: {
        auto* swinging = GetWeapon<CConfigEnemyWeaponSinus>(action.WeaponId);
        shot.projectileSpeed *= slowed;
        shot.sinData = {swinging->amplitude * swinging->amplitudeMultiplicator.Value(), swinging->frequention};
        return manager->FireProjectileKineticSinInDir(std::move(shot));
    }
    case EProjectileType::KineticOnPath:
        shot.projectileSpeed *= slowed;
        return manager->FireProjectileKineticOnPath(std::move(shot));
    // A new projectile type needs its own case here, or firing it throws.
    default:
        throw OutOfRange("projectileType", Format("Enemies can't fire {0} projectiles", weapon->projectileType));
    }
}

// --- Shrapnel --------------------------------------------------------------------------------------------------------

void CAgentEnemy::UpdateShrapnels(float damage) {
    constexpr Vec3 forward{0, 0, 1};
    // Owning an ability several times adds no pieces, since the count is just tested against 0.
    // The angles turn around the world's z direction, not the way the corpse faces.
    auto burst = [&](EAbilityId ability, EProjectileId shrapnel, float share, std::initializer_list<float> angles) {
        if (CurrentBattle::AbilityCount(ability) > 0)
            for (float angle : angles)
                EjectShrapnel(RotateY(forward, angle), damage * share, shrapnel);
    };
    // For a damage of 80, this gives four diagonal pieces of 20 each, and each of the two bursts
    // below gives two pieces of 40. The bursts are independent, so all three together eject eight
    // pieces.
    burst(EAbilityId::ExplosionShrapnels, EProjectileId::ShrapnelSmall, 0.25f, {45, 135, 225, 315});
    burst(EAbilityId::HorizontalShrapnels, EProjectileId::ShrapnelMedium, 0.5f, {90, 270});
    burst(EAbilityId::VerticalShrapnels, EProjectileId::ShrapnelMedium, 0.5f, {0, 180});
}

void CAgentEnemy::EjectShrapnel(Vec3 direction, float damage, EProjectileId shrapnel) {
    // The hero owns the pieces and the damage mask names enemies, so the corpse's shrapnel works
    // for the hero. Shield guards are added to the static geometry mask, so they count as
    // obstacles.
    if (auto* manager = CurrentBattle::Projectiles())
        manager->FireProjectileKineticInDir({.projectileId = shrapnel,
                                             .damage = damage,
                                             .projectileSpeed = 40,
                                             .projectileMaxTravelDistance = 200,
                                             .startPosition = CenterPoint(),
                                             .dir = direction,
                                             .owner = CurrentBattle::Hero(),
                                             .delay = 0.1f,
                                             .ejectProjectileIfShooterIsDead = true,
                                             .staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry() |
                                                                            LayerMask::Of(CObjectLayer::ShieldGuard()),
                                             .damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies()});
}

// --- Content check ---------------------------------------------------------------------------------------------------

void CAgentEnemy::OnBuild(BuildContext& context) {
    CAgentAi::OnBuild(context);
    auto* pool = Get<CPoolIdEnemies>();
    // Without a pool or with id 0 there is no config to compare with, and the check is skipped.
    // Otherwise each authored successor must be listed for preloading, because OnDie spawns it in
    // the middle of a fight.
    const CConfigAi* config =
        pool && pool->GetId() ? CResources::GetEnemyConfig(static_cast<EAiId>(pool->GetId())) : nullptr;
    for (EAiId id : spawnsAfterDeath)
        if (config && !Contains(config->additionEnemiesToPreload, id, &CEnemiesToPreload::id))
            context.Error(Format("{0} comes out of {1}, but isn't in its additionEnemiesToPreload", id, config->id),
                          this);
}
