/*
 * Adapts the AI fighter to companions, whose strength comes from the current run instead of from
 * the shot. An active fire action passes through OnActionHandler to DoFire, which calls BaseFire
 * for the main volley and for each volley added by abilities. Bullets leave with zero damage; the
 * hit callbacks roll it later from the run's companion record and bonuses, so a run must exist by
 * then. Spawning subscribes to new abilities and returning to the pool unsubscribes, and the two
 * must stay paired because the object is reused.
 */
#include "ai/CAgentAlies.h"
#include "agents/CHitzone.h"
#include "agents/actions/CAgentActionFireAi.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "agents/projectiles/IProjectile.h"
#include "ai/AiSounds.h"
#include "ai/Aiming.h"
#include "ai/CEnemyCollider.h"
#include "ai/Shots.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "platform/navigation/NavAgent.h"
#include "platform/text/Format.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"

DESCRIBE(CAgentAlies, CAgentAi)
END

void CAgentAlies::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    CAgentAi::DoSpawn(newPosition, rotation, initialHealth);
    CSoundEngine::PlaySound(AiSounds::spawn, &GetObject());
    if (CPlayerInfo* run = CurrentBattle::RunIfAny())
        run->OnNewAbility.Add(Bind<&CAgentAlies::PlayerInfoOnNewAbility>(this));
    // Set at each spawn, because a pooled companion may still carry the collision layer of its
    // previous use.
    SetActiveProjectileCollisions(CurrentBattle::AbilityCount(EAbilityId::MinionShield) > 0);
    if (!navAgent)
        return;
    // Different priorities, so that companions don't all avoid each other.
    if (++currentNavAgentPriority > BASE_NAV_AGENT_PRIORITY + 5)
        currentNavAgentPriority = BASE_NAV_AGENT_PRIORITY;
    // The counter wraps after BASE_NAV_AGENT_PRIORITY + 5, so successive spawns cycle through six
    // values.
    navAgent->SetPriority(currentNavAgentPriority);
}

void CAgentAlies::OnReturnToPool() {
    CAgentAi::OnReturnToPool();
    if (CPlayerInfo* run = CurrentBattle::RunIfAny())
        run->OnNewAbility.Remove(Bind<&CAgentAlies::PlayerInfoOnNewAbility>(this));
}

void CAgentAlies::OnTeleport(CAgentActionTeleport& action) {
    CAgentAi::OnTeleport(action);
    // Dropping the current state first makes the initial state start afresh from the new position.
    SetState(EEnemyStateId::None);
    EnterInitialState();
}

void CAgentAlies::PlayerInfoOnNewAbility(EAbilityId ability) {
    if (ability == EAbilityId::MinionShield)
        SetActiveProjectileCollisions(true);
}

// Besides the base switch, this moves both the collider and the object to the matching layer, so
// the two must change together. It needs enemyCollider to be set.
void CAgentAlies::SetActiveProjectileCollisions(bool state) {
    CAgentAi::SetActiveProjectileCollisions(state);
    int layer = state ? CObjectLayer::MinionShield() : CObjectLayer::Minion();
    enemyCollider->SetLayer(layer);
    GetObject().SetLayer(layer);
}

// --- Damage ----------------------------------------------------------------------------------------------------------

CMinionInfo& CAgentAlies::InfoOf(const CAgentAi& companion) {
    CPlayerInfo* run = CurrentBattle::RunIfAny();
    CMinionInfo* info = run ? run->GetMinionInfo(companion.AiId()) : nullptr;
    Require(info, "This companion doesn't belong to the run");
    return *info;
}

CAgent::SProjectileHitInfo CAgentAlies::RollDamage() {
    const CMinionInfo& companion = InfoOf(*this);
    // Not null here: InfoOf has already thrown if there is no run.
    CPlayerInfo* run = CurrentBattle::RunIfAny();
    SProjectileHitInfo info;
    info.isCritical =
        critRandom.Check(run->GetSpecialBonuss(EItemSpecialBonus::MinionsCriticalChance, 0) + companion.CritChance);
    // With Damage 10, a run bonus of 1.5 and an ability bonus of 0.2, a critical hit deals 2 * 1.5
    // * 10 * 1.2 = 36, a normal one 18.
    info.damage = (info.isCritical ? 2 : 1) * run->GetSpecialBonuss(EItemSpecialBonus::MinionsDamage, 1) *
                  companion.Damage * (1 + CurrentBattle::AbilityBonus(EAbilityId::BikerLeader));
    return info;
}

CAgent::SProjectileHitInfo CAgentAlies::GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) {
    SProjectileHitInfo info = RollDamage();
    // The id is tested first, so other companions don't draw from the Mission random sequence.
    if (AiId() == EAiId::MinionSniper && CRandom::Next(ERandomType::Mission) <= 0.075f) {
        auto* enemy = dynamic_cast<CAgentAi*>(hitZone.HitZoneOwner());
        // A target that isn't an AI fighter gives null in the cast and takes normal damage, as do
        // bosses, companions and immortal enemies.
        info.isInstantKill = enemy && !enemy->Config->isBoss && !enemy->Config->isAlies && !enemy->IsImmortal();
    }
    info.damage *= projectile.DamageMod();
    return info;
}
// Each call rolls anew, so one explosion can be critical for one target and not for another.
CAgent::SProjectileHitInfo CAgentAlies::GetShootersExplosionDamage(CExplosion&, CAgent&) { return RollDamage(); }

// --- Shots -----------------------------------------------------------------------------------------------------------

void CAgentAlies::OnActionHandler(CAgentAction& action) {
    CAgentAi::OnActionHandler(action);
    if (auto* fire = action.As<CAgentActionFireAi>(); fire && action.IsActive())
        DoFire(*fire);
}

void CAgentAlies::DoFire(CAgentActionFireAi& action) {
    // Starts at 1 because the undelayed volley is fired last: with a count of 2, the extra ones
    // follow it by 0.06 and 0.12.
    for (int i = 1; i <= CurrentBattle::AbilityCount(EAbilityId::MinionMultishot); i++)
        BaseFire(action, true, action.Direction, action.TargetPos, action.Delay + 0.06f * static_cast<float>(i));
    // Direction and target turn by the same angle around the origin, so they still agree. These
    // two shots get no side-by-side bullets.
    if (CurrentBattle::AbilityCount(EAbilityId::MinionDiagonalBullets) > 0)
        for (float angle : {35.0f, -35.0f})
            BaseFire(action, false, RotateY(action.Direction, angle),
                     action.Origin + RotateY(action.TargetPos - action.Origin, angle), 0);
    BaseFire(action, true, action.Direction, action.TargetPos, action.Delay);
}

// Abilities add bullets side by side. Damage is computed when they hit.
void CAgentAlies::BaseFire(CAgentActionFireAi& action, bool canUseBulletPlusOne, Vec3 direction, Vec3 target,
                           float delay) {
    auto* manager = CurrentBattle::Projectiles();
    auto* weapon = dynamic_cast<CConfigEnemyWeapon*>(CResources::GetEnemyWeaponConfig(action.WeaponId));
    if (!manager || !weapon)
        return;
    SShot shot = Shots::Of(*weapon, action);
    shot.damage = 0;
    shot.dir = direction;
    shot.targetPos = target;
    shot.delay = delay;
    shot.ejectProjectileIfShooterIsDead = true;
    shot.onDestroy = nullptr;
    if (AiId() == EAiId::MinionBloody)
        shot.possibleBouncesCount += CurrentBattle::AbilityCount(EAbilityId::BloodyBouncingWallAmmo);
    // Copies the two ids instead of referring to the action, since a delayed shot may start after
    // the action is gone.
    shot.onFireStart = [this, flash = action.ShootPointId, sound = action.SoundId] {
        GetRangedShootPoint(flash).PlayParticle();
        CSoundEngine::PlaySound(sound, &GetObject());
    };
    // Horizontal and perpendicular to the shot; the spacing below is exact only for a level
    // direction of length 1.
    Vec3 side = Cross(direction, {0, 1, 0});
    int more = canUseBulletPlusOne ? CurrentBattle::AbilityCount(EAbilityId::MinionBulletPlusOne) : 0;
    for (int i = 0; i <= more; i++) {
        // Centres the row on the origin: one extra bullet gives offsets -0.25 and 0.25, two give
        // -0.5, 0 and 0.5.
        shot.startPosition = action.Origin + side * (0.5f * static_cast<float>(i) - 0.25f * static_cast<float>(more));
        if (weapon->projectileType == EProjectileType::Kinetic)
            manager->FireProjectileKineticInDir(shot);
        else if (weapon->projectileType == EProjectileType::Balistic)
            manager->FireProjectileBalistics(shot);
        else
            throw OutOfRange("projectileType", Format("Companions can't fire {0} projectiles", weapon->projectileType));
    }
}
