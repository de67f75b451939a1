/*
 * Aims, fires and reloads the hero's weapon. Each physics step deals with reloading first, then
 * with the target, and then either ends the attack because the hero moves or starts and updates
 * one. Attacks, shots and reloads are actions: the methods add them to the hero's handler, and its
 * reports return to OnAgentAction, which keeps the pointers to the running ones. A reported shot
 * goes through DoFire, which plans its bullets and passes each to the projectile manager. Init
 * must run before the physics steps do anything.
 */
#include "agents/player/CPlayerWeaponController.h"
#include "agents/actions/CAgentActionAttack.h"
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionFire.h"
#include "agents/actions/CAgentActionFireCloseAirSupport.h"
#include "agents/actions/CAgentActionFireGrenadeMadnessAbility.h"
#include "agents/actions/CAgentActionFireLoneWolf.h"
#include "agents/actions/CAgentActionFireSamuraiStorm.h"
#include "agents/actions/CAgentActionFireThreeRocketsAbility.h"
#include "agents/actions/CAgentActionMove.h"
#include "agents/actions/CAgentActionPlayMuzzle.h"
#include "agents/actions/CAgentActionPlaySound.h"
#include "agents/actions/CAgentActionReload.h"
#include "agents/actions/CAgentActionTeleport.h"
#include "agents/actions/CAgentActionUseSuperItem.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerPsychoParticle.h"
#include "agents/player/CPlayerWeaponChargeController.h"
#include "agents/player/HeroSounds.h"
#include "agents/projectiles/CProjectileAutoRocket.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "agents/summons/CExorcismDemon.h"
#include "agents/targets/CEnemyMarkersController.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include "ai/CAgentEnemy.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/CObjectLayer.h"
#include "battle/input/CInput.h"
#include "battle/view/CCameraController.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigItemWeapon.h"
#include "engine/CUtils.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/content/BuildContext.h"
#include "platform/maths/Random.h"
#include "platform/render/Camera.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"

DESCRIBE(CPlayerWeaponController, CExtendedBehaviour)
    FIELDS(psychoParticle)
    ATTRIBUTES(NEEDED(psychoParticle))
END

void CPlayerWeaponController::OnBuild(BuildContext& context) {
    for (const CConfigItemWeapon* weapon : context.All<CConfigItemWeapon>()) {
        CSoundEngine::GetPlayerWeaponSwitchId(weapon->itemId); // logs an error if it has no sound
        auto* shot = Content::Load<SceneObject>("OrwynEngine:Shot" + EnumName(weapon->projectileId));
        // FireBullet picks the way of firing by the weapon's type, so a rocket weapon needs a
        // rocket projectile and other weapons must not have one. A projectile that can't be loaded
        // is an error too.
        bool isRocket = shot && shot->Get<CProjectileAutoRocket>();
        if (!shot || isRocket != (weapon->weaponType == EPlayerWeaponType::AutoRocket))
            context.Error(Format("{0} can't be fired as {1}", weapon->projectileId, weapon->weaponType), weapon);
    }
}

void CPlayerWeaponController::Init(CPlayer& newPlayer) {
    player = &newPlayer;
    charge = Get<CPlayerWeaponChargeController>();
    charge->Init(newPlayer); // subscribes first, so that the charge is 0 before the extra bullets are fired
    CSoundEngine::SetSwitch(HeroSounds::weaponSwitch, CSoundEngine::GetPlayerWeaponSwitchId(Run().CurrentWeapon()),
                            &GetObject());
    newPlayer.AgentActionHandler.OnAgentAction.Add(Bind<&CPlayerWeaponController::OnAgentAction>(this));
}

// --- Ammo -----------------------------------------------------------------------------------------------------------

bool CPlayerWeaponController::CanFire(EItemId weapon) const { return Run().HaveAmmo(weapon); }
bool CPlayerWeaponController::WantReload(EItemId weapon) const {
    return Run().GetAmmo(weapon) != Run().GetMaxAmmo(weapon);
}

void CPlayerWeaponController::OnUpdate() {
    // The key does nothing during a reload or with full ammo. An empty weapon doesn't need it,
    // because UpdateReload starts that reload itself.
    if (player && !player->IsDead() && !player->IsReviving() && !reloadAction &&
        CInput::GetKeyDown(EInputKey::Reload) && !Run().HaveFullAmmo(Run().CurrentWeapon()))
        DoReload();
}

void CPlayerWeaponController::DoReload() {
    // The attack ends before the check for a running reload, so it stops in either case.
    if (attackAction)
        attackAction->SetSuccess();
    if (reloadAction)
        return;
    // No target is searched for during a reload, so the old one is dropped and the search starts
    // afresh afterwards.
    Target = nullptr;
    // A full duration of 2 seconds with a share of 0.5 finishes 1 second from now.
    float duration = Run().GetReloadDuration(Run().CurrentWeapon()) * Run().ReloadShare();
    player->AgentActionHandler.Add(CAgentActionReload::Get(player.Get(), Time::SinceLevelLoad() + duration, false));
}

// --- Aiming and firing ----------------------------------------------------------------------------------------------

void CPlayerWeaponController::OnPhysicsStep() {
    if (!player)
        return;
    // Comes before the early returns, so the charge is also updated while the hero reloads or is
    // dead.
    charge->CustomUpdate();
    if (player->IsDead() || player->IsReviving())
        return;
    float time = Time::SinceLevelLoad();
    // A reload takes up the whole step: no target search, no attack and no second charge update.
    if (UpdateReload(time))
        return;
    // A running attack keeps its target, even if another enemy comes closer.
    if (!attackAction)
        FindTarget();
    if (moveAction) {
        if (attackAction)
            attackAction->SetSuccess();
        // Renewed in each step with movement, so the pause in CanAttack counts from the last one.
        lastMoveTime = time;
    } else {
        if (!attackAction && CanAttack(time))
            StartAttack(time);
        // Tested again, because StartAttack may have set the pointer through OnAgentAction. Then
        // the new attack can fire in this same step.
        if (attackAction && !UpdateAttack(time))
            return;
    }
    charge->CustomUpdate();
}

// Returns true if the step belongs to a reload, whether one is running, has just finished or
// starts now because the ammo is used up.
bool CPlayerWeaponController::UpdateReload(float time) {
    if (reloadAction) {
        ShowMarker(nullptr);
        if (reloadAction->FinishTime <= time)
            reloadAction->SetSuccess();
        return true;
    }
    if (CanFire(Run().CurrentWeapon()))
        return false;
    DoReload();
    return true;
}

void CPlayerWeaponController::FindTarget() {
    Target = CEnemyTargetSensor::GetClosestVisibleEnemy(player->GetTransform().Position(), {}, player.Get(), true);
    ShowMarker(Target.Get());
}

void CPlayerWeaponController::ShowMarker(CAgentEnemy* target) {
    // Without a target the marker is replaced by the empty one, which is how a reload hides it.
    if (CEnemyMarkersController* markers = Game().EnemyMarkersController())
        target ? markers->SetTarget(&target->GetTransform(), target->Config->enemyMarker)
               : markers->SetTarget(nullptr, EEnemyMarkerType::EmptyMarker);
}

bool CPlayerWeaponController::CanAttack(float time) const {
    // Both pauses must have passed completely, and no attack starts while the view blends to a new
    // room. Target comes from the FindTarget call earlier in the step.
    return CConfigDebug::Switches().disableFire == EFireockMode::None && time > lastTeleportTime + TELEPORT_PAUSE &&
           time > lastMoveTime + FIRE_RATE_THRESHOLD && !Game().LevelController->IsBlendingToNewRoom && Target;
}

void CPlayerWeaponController::StartAttack(float time) {
    // Fire needs this moment to tell a shot that was delayed by a long frame from one that became
    // due before the hero took aim.
    aimsSince = time;
    // GetFireRate is a time between shots, so smaller is faster. After a shot at 10 with a rate of
    // 0.5 and a bonus factor of 0.8, the next one is due at 10.4.
    float nextFireTime = lastFireTime + GetFireRate() * player->GetAttackSpeedRageBonus();
    player->AgentActionHandler.Add(CAgentActionAttack::Get(player.Get(), nextFireTime, Target.Get()));
}

bool CPlayerWeaponController::UpdateAttack(float time) {
    CAgent* target = attackAction->Target.Get();
    // The attack also ends when its target becomes immortal. The false result ends the step, and
    // the next one looks for a new target.
    if (!target || target->IsDead() || target->IsImmortal()) {
        attackAction->SetSuccess();
        return false;
    }
    // One attack covers one shot. Ending it here lets the next step choose the closest enemy
    // again, while lastFireTime keeps the rhythm.
    if (time > attackAction->NextFireTime) {
        Fire(*target);
        if (attackAction) // null if that was the last bullet
            attackAction->SetSuccess();
    }
    return true;
}

// Adds the shot as an action, and its report leads to DoFire. The later of due time and start of
// aiming counts as the time of the shot. Due at 10 and aimed since 9.8, a shot at 10.03 counts as
// 10. Aimed only since 10.5, it counts as 10.5, so standing idle saves up no shots. The damage,
// projectile and muzzle are read here, while the charge is still full.
void CPlayerWeaponController::Fire(CAgent& target) {
    Vec3 origin = player->CenterPoint(), offset = target.CenterPoint() - origin;
    EItemId weapon = Run().CurrentWeapon();
    // If the hero was already aiming when the shot became due, it is late only because of the frame rate. Count from
    // the due time, or a low frame rate would lower the fire rate.
    lastFireTime = std::max(attackAction->NextFireTime, aimsSince);
    player->AgentActionHandler.AddAndFinish(
        CAgentActionFire::Get(player.Get(), EItemId::None, origin, Normalized(CUtils::HorizontalVec3(offset)), &target,
                              GetDamageMod(), GetOverrideProjectile(weapon), GetMuzzle(weapon)));
}

// --- Fire rate and damage -------------------------------------------------------------------------------------------

static const CConfigItemWeapon& WeaponConfig() {
    CConfigItemWeapon* config = CResources::GetWeaponConfig(Run().CurrentWeapon());
    // The methods that use the record take a reference, so a missing one must stop here.
    Require(config, "The hero's weapon has no record");
    return *config;
}

float CPlayerWeaponController::GetFireRate() const {
    float rage = isPsychoActive ? 0.5f : 1, buff = player->IsExorcismDemonAbilityActive(EDemonType::Green) ? 0.5f : 1;
    // Rage and the green demon each halve the time between shots: 0.8 becomes 0.2 with both. The
    // minimum keeps stacked bonuses from going below MIN_FIRE_RATE.
    return std::max(Run().FireRate * rage * buff, MIN_FIRE_RATE);
}

float CPlayerWeaponController::GetDamageMod() const {
    // The weapon type has to be checked, because the charge fills up for other weapons too: they
    // also get CustomUpdate, but no action resets it. A charged shot with the red demon does 3 *
    // 1.5 = 4.5 times the damage.
    float charged = WeaponConfig().weaponType == EPlayerWeaponType::Chargeable && IsCharged() ? 3 : 1;
    return charged * (player->IsExorcismDemonAbilityActive(EDemonType::Red) ? 1.5f : 1);
}

bool CPlayerWeaponController::IsCharged() const { return charge->CurrentCharge() >= 1; }

EProjectileId CPlayerWeaponController::GetOverrideProjectile(EItemId weapon) const {
    // None means that the projectile from the weapon's record is used. A full charge changes
    // nothing for weapons that aren't listed below.
    if (!IsCharged())
        return EProjectileId::None;
    switch (weapon) {
    case EItemId::Weapon_PlasmaRifle:
    case EItemId::Weapon_PlasmaRifleSmall:
        return EProjectileId::PlasmaBig;
    case EItemId::Weapon_DragonPlasmaRifle:
        return EProjectileId::PlasmaRedBig;
    case EItemId::Weapon_MutantPlasmaRifle:
        return EProjectileId::PlasmaMutantBig;
    case EItemId::Weapon_CommandoPlasmaRifle:
        return EProjectileId::CommandoPlasmaBig;
    case EItemId::Weapon_CasterPlasmaRifle:
        return EProjectileId::CasterPlasmaBig;
    case EItemId::Weapon_SpiderPlasmaRifle:
        return EProjectileId::SpiderPlasmaBig;
    default:
        return EProjectileId::None;
    }
}

EMuzzleType CPlayerWeaponController::GetMuzzle(EItemId weapon) const {
    // Derived from the projectile, so a big muzzle flash goes with each replaced projectile and no
    // second list of weapons is needed.
    return GetOverrideProjectile(weapon) == EProjectileId::None ? EMuzzleType::Standard : EMuzzleType::Big;
}

bool CPlayerWeaponController::IsInView(Vec3 point) {
    Vec3 seen = Game().CameraController->Camera()->ToViewport(point);
    // The view covers 0 to 1 in x and y, with points on the edge left out. z must be checked as
    // well, since a point behind the camera can have x and y within that range.
    return seen.x > 0 && seen.x < 1 && seen.y > 0 && seen.y < 1 && seen.z > 0;
}

// --- Actions --------------------------------------------------------------------------------------------------------

void CPlayerWeaponController::OnAgentAction(CAgentAction& action) {
    // Actions are reported when they begin and when they end. The attack, move and reload pointers
    // are set in between and null otherwise, which the rest of the class relies on.
    bool begins = action.IsActive();
    if (auto* attack = action.As<CAgentActionAttack>())
        attackAction = begins ? attack : nullptr;
    else if (auto* move = action.As<CAgentActionMove>())
        moveAction = begins ? move : nullptr;
    else if (auto* reload = action.As<CAgentActionReload>())
        begins ? OnReloadStart(*reload) : OnReloadEnd(*reload);
    else if (auto* fire = action.As<CAgentActionFire>(); fire && begins)
        DoFire(*fire);
    else if (auto* use = action.As<CAgentActionUseSuperItem>(); use && use->Item.id == EItemId::SuperItem_Psycho)
        Rage(begins, use->Duration);
    else if (action.As<CAgentActionTeleport>() && begins)
        lastTeleportTime = Time::SinceLevelLoad();
    else if (action.As<CAgentActionDie>() && begins) {
        // Failed and not successful: OnReloadEnd refills the ammo after a success, so a reload cut
        // short by death gives none.
        if (attackAction)
            attackAction->SetFailed();
        if (reloadAction)
            reloadAction->SetFailed();
    }
}

void CPlayerWeaponController::Rage(bool begins, float duration) {
    // Also called when the item ends. That restores the fire rate, while the particles got their
    // duration at the start and need no call.
    isPsychoActive = begins;
    if (begins)
        psychoParticle->Play(duration);
}

void CPlayerWeaponController::OnReloadStart(CAgentActionReload& reload) {
    reloadAction = &reload;
    CSoundEngine::PlaySound(HeroSounds::reloadStart, &GetObject());
}

void CPlayerWeaponController::OnReloadEnd(CAgentActionReload& reload) {
    CSoundEngine::PlaySound(HeroSounds::reloadEnd, &GetObject());
    // Cleared after a failed reload too, or UpdateReload would hold up each later step.
    reloadAction = nullptr;
    // The marker was hidden during the reload. It returns if there is a target that is still
    // alive.
    ShowMarker(Target && !Target->IsDead() ? Target.Get() : nullptr);
    if (reload.IsSuccess())
        Run().ResetAmmo(Run().CurrentWeapon());
}

// --- Bullets of one shot --------------------------------------------------------------------------------------------

void CPlayerWeaponController::DoFire(CAgentActionFire& action) {
    const CConfigItemWeapon& weapon = WeaponConfig();
    // Taken first, so that CanFire below tells whether this shot was the last one. A shot costs
    // ammo once, however many bullets it has.
    Run().DecreaseAmmo(Run().CurrentWeapon());
    RollExtraAttacks(action.TargetAgent.Get());
    // damageMod was read in Fire with the charge still full, multishotDamageMod is read now that
    // the charge is 0. With the red demon, a charged shot has 4.5 for the first and 1.5 for the
    // second, so the charge doesn't count for the extra volleys.
    PlanShot({.weaponType = weapon.weaponType,
              .projectileId = weapon.projectileId,
              .overrideProjectile = action.OverrideProjectile,
              .muzzle = action.Muzzle,
              .force = weapon.projectileImpactForce,
              .damageMod = action.DamageMod,
              .multishotDamageMod = GetDamageMod(),
              .multishot = player->GetActiveAbilitiesCount(EAbilityId::Multishot),
              .frontBullets = player->GetActiveAbilitiesCount(EAbilityId::FrontBulletPlusOne),
              .diagonalBullets = player->GetActiveAbilitiesCount(EAbilityId::DiagonalBullets),
              .sideBullets = player->GetActiveAbilitiesCount(EAbilityId::SideBullets),
              .rearBullets = player->GetActiveAbilitiesCount(EAbilityId::RearBullet)},
             bullets);
    // Chargeable weapons never get the last shot bonus, even when their ammo runs out.
    bool isLastShot = weapon.weaponType != EPlayerWeaponType::Chargeable && !CanFire(Run().CurrentWeapon()) &&
                      player->HaveAbility(EAbilityId::LastShot);
    for (const SPlannedBullet& bullet : bullets)
        FireBullet(bullet, action, weapon, isLastShot);
    // Ends the attack when the ammo is used up, which sets attackAction to null. UpdateAttack
    // therefore checks the pointer again after Fire.
    if (attackAction && !CanFire(Run().CurrentWeapon()))
        attackAction->SetSuccess();
    CSoundEngine::PlaySound(HeroSounds::shot, &GetObject());
}

// Random extra attacks from abilities.
void CPlayerWeaponController::RollExtraAttacks(CAgent* target) {
    CPlayer* hero = player.Get();
    CAgentActionHandler& actions = hero->AgentActionHandler;
    // Each ability rolls for itself, so one shot can set off several or none. The ability is
    // checked first, so no random number is drawn for one the hero lacks. A chance of 0.2 means
    // one shot in five on average.
    auto triggers = [&](EAbilityId ability, float chance) {
        return hero->HaveAbility(ability) && Random::Value() <= chance;
    };
    if (triggers(EAbilityId::ThreeSmallRockets, 0.22f))
        actions.AddAndFinish(CAgentActionFireThreeRocketsAbility::Get(hero, target));
    if (triggers(EAbilityId::GrenadeMadness, 0.2f)) {
        actions.AddAndFinish(CAgentActionFireGrenadeMadnessAbility::Get(hero, target));
        actions.AddAndFinish(CAgentActionPlaySound::Get(hero, HeroSounds::grenadeMadness));
    }
    if (triggers(EAbilityId::Wolf, 0.2f))
        actions.AddAndFinish(CAgentActionFireLoneWolf::Get(hero, target));
    if (triggers(EAbilityId::CloseAirSupport, 0.2f))
        actions.AddAndFinish(CAgentActionFireCloseAirSupport::Get(hero, target));
    if (triggers(EAbilityId::Storm, 0.33f))
        actions.AddAndFinish(CAgentActionFireSamuraiStorm::Get(hero, target));
}

// Called when the bullet is fired. The capture is small enough that std::function doesn't allocate.
static std::function<void()> StartSound(SPlannedBullet::ESound sound, SceneObject& on) {
    // A bullet with a delay starts later, so the function keeps a Ref and not a reference to the
    // object.
    Ref<SceneObject> weapon = &on;
    if (sound == SPlannedBullet::Multishot)
        return [weapon] { CSoundEngine::PlaySound(HeroSounds::multishot, weapon.Get()); };
    if (sound == SPlannedBullet::Charged)
        return [weapon] { CSoundEngine::PlaySound(HeroSounds::chargedShot, weapon.Get()); };
    // An empty function stands for a bullet without a start sound of its own. DoFire still plays
    // the normal shot sound.
    return nullptr;
}

void CPlayerWeaponController::FireBullet(const SPlannedBullet& bullet, const CAgentActionFire& action,
                                         const CConfigItemWeapon& weapon, bool isLastShot) {
    // The bullet's angle is relative to the aim, so one plan serves front, diagonal, side and rear
    // bullets.
    Vec3 direction = RotateY(action.Direction, bullet.angle);
    // The flash is tied to the bullet that opens a volley, so bullets fired together show one
    // flash and not one each.
    if (bullet.opensVolley)
        player->AgentActionHandler.AddAndFinish(
            CAgentActionPlayMuzzle::Get(player.Get(), direction, isLastShot ? EMuzzleType::Big : bullet.muzzle));

    // The offset moves the start sideways: for a direction of {0, 0, 1} and an offset of 0.5 it
    // shifts by -0.5 in x. The speed bonus is a share: 20 with a bonus of 0.25 becomes 25. A
    // bullet that isn't homing gets no target and keeps its direction.
    SShot shot{.projectileId = bullet.projectileId,
               .projectileSpeed = weapon.projectileSpeed * (1 + Run().AbilityBonus(EAbilityId::ProjectileSpeed)),
               .projectileMaxTravelDistance = weapon.projectileMaxTravelDistance,
               .startPosition = action.FromPos + Vec3{-direction.z, 0, direction.x} * bullet.offset,
               .dir = direction,
               .owner = player,
               .targetAgent = bullet.isHoming ? action.TargetAgent : nullptr,
               .possibleBouncesCount = player->GetActiveAbilitiesCount(EAbilityId::BouncyWallAmmo),
               .delay = bullet.delay,
               .force = bullet.force,
               .ejectProjectileIfShooterIsDead = true,
               .onFireStart = StartSound(bullet.startSound, GetObject()),
               .staticGeometryCollisionMask =
                   CObjectLayerMask::StaticGeometry() | LayerMask::Of(CObjectLayer::EnemyShield()),
               .damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies(),
               .avaliblePiercings = player->GetActiveAbilitiesCount(EAbilityId::PiercingAmmo),
               .isLastShoot = isLastShot,
               .damageMod = bullet.damageMod};
    // Left at its default for weapons without an explosion. For rockets it is replaced below in
    // either case.
    if (weapon.explosion.explosionId != EExplosionId::None)
        shot.explosionData = weapon.explosion;

    CProjectilesManager& manager = *Game().ProjectilesManager;
    switch (weapon.weaponType) {
    case EPlayerWeaponType::Kinetic:
    case EPlayerWeaponType::Chargeable:
        return manager.FireProjectileKineticInDir(std::move(shot));
    case EPlayerWeaponType::AutoRocket:
        // With a damage of 40 and a modifier of 3, the rocket is given 120. At 1 the field keeps
        // its default.
        if (bullet.damageMod != 1) // explosions read the damage, but not damageMod
            shot.damage = Run().Damage * bullet.damageMod;
        // Rockets explode with these fixed values and not with those of the weapon's record. Only
        // the impact force comes from the bullet.
        shot.explosionData = {.explosionImpactForce = bullet.force,
                              .explosionRadius = 2,
                              .cameraShakeExplosionRadius = 2,
                              .explosionId = EExplosionId::Rocket};
        return manager.FireProjectileAutoRocket(std::move(shot));
    default:
        // A new weapon type needs a case above, or its first bullet ends here.
        throw OutOfRange("weaponType", "Unknown weapon type");
    }
}
