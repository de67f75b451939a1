/*
 * Runs one of three boss attacks each time the state starts, taken from the authored list or
 * rolled. Missiles and guns pass through a preparation step into a series, in which UpdateSeries
 * fires shot after shot and each shot sets stateTime back to 0. Orbs need no preparation step:
 * they leave as a single fan partway through the attack. Begin records the current step and its
 * length, OnStateUpdate acts on that step, and each attack finishes by going to Idle.
 */
#include "ai/bosses/CEnemyStateBossMech.h"
#include "ai/AiSounds.h"
#include "ai/Aiming.h"
#include "ai/CAgentAi.h"
#include "ai/Shots.h"
#include "ai/bosses/AttackList.h"
#include "ai/bosses/BossFloor.h"
#include "data/ids/EEnemyWeapon.h"

DESCRIBE(CEnemyStateBossMech, CEnemyStateWithTimer)
    FIELDS(patternStates, missilesCount, gunsCount, orbsCount, orbsFireAngle)
END

constexpr float blendTime = 0.2f; // seconds

// --- Choice of the attack --------------------------------------------------------------------------------------------

CEnemyStateBossMech::EMechPatternState CEnemyStateBossMech::StartRandomState() {
    // The result is cast straight to the enum, so the order of the shares must match Missiles,
    // Guns and Orbs, numbered 0 to 2.
    return static_cast<EMechPatternState>(AttackList::Roll({0.33f, 0.66f}));
}

void CEnemyStateBossMech::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    switch (AttackList::Next(patternStates, patternIndex, &StartRandomState)) {
    case EMechPatternState::Missiles:
        PrepareMissileAttack();
        break;
    case EMechPatternState::Guns:
        PrepareGunAttack();
        break;
    // Takes Orbs and also any value without a case of its own.
    default:
        StartOrbAttack();
        break;
    }
    // A finished attack leaves this true. Without the reset, an orb attack would never fire, as
    // UpdateOrbAttack doesn't clear it.
    attacked = false;
}

// Leaves stateTime running. After a preparation it is therefore already past the length of the new
// step, until the first shot sets it to 0.
void CEnemyStateBossMech::Begin(EMechState next, float duration) {
    state = next;
    attackDuration = duration;
}

void CEnemyStateBossMech::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    switch (state) {
    case EMechState::MissileAttackPrepare:
        if (stateTime > attackDuration) {
            Begin(EMechState::MissileAttack, MISSILE_ATTACK_DURATION);
            fireTime = MISSILE_ATTACK_FIRE_TIME;
            missileIndex = 0;
            PlaySound(AiSounds::roar);
        }
        return;
    case EMechState::MissileAttack:
        return UpdateSeries(missileIndex, missilesCount, "MissileEnd", &CEnemyStateBossMech::FireMissile);
    case EMechState::GunAttackPrepare:
        if (stateTime > attackDuration) {
            Begin(EMechState::GunAttack, GUN_ATTACK_DURATION);
            fireTime = GUN_ATTACK_FIRE_TIME;
            gunIndex = 0;
            PlaySound(AiSounds::windup);
        }
        return;
    case EMechState::GunAttack:
        return UpdateSeries(gunIndex, gunsCount, "GunEnd", &CEnemyStateBossMech::FireGun);
    case EMechState::OrbAttack:
        return UpdateOrbAttack();
    case EMechState::None:
        break;
    }
    throw OutOfRange("state", "Unknown attack of the mech");
}

void CEnemyStateBossMech::UpdateSeries(int fired, int count, const char* end, void (CEnemyStateBossMech::*fire)()) {
    // This test has to come first: after the last shot it leaves before attacked is cleared, which
    // would allow one shot too many. With a count of 0 the series ends at once, because stateTime
    // is still above the preparation time.
    if (fired == count && stateTime > attackDuration) {
        PlayAnim(end, blendTime);
        return GoToState(EEnemyStateId::Idle);
    }
    // The fire method raises the real counter, sets attacked and restarts stateTime; fired is only
    // a copy from before the shot.
    if (!attacked)
        (this->*fire)();
    // Frees the next shot, which leaves in the following update. Missiles are thus a little over
    // 0.333 seconds apart.
    if (stateTime > attackDuration)
        attacked = false;
}

// --- Missiles -------------------------------------------------------------------------------------------------------

void CEnemyStateBossMech::PrepareMissileAttack() {
    Begin(EMechState::MissileAttackPrepare, MISSILE_ATTACK_PREPARE_TIME);
    PlayAnim("MissileStart", blendTime);
}

// Every second missile targets the hero.
void CEnemyStateBossMech::FireMissile() {
    stateTime = 0;
    attacked = true;
    // Counted before the shot, so the first missile has number 1 and goes to a random place, and
    // the second goes for the hero. Of 8 missiles, numbers 2, 4, 6 and 8 do.
    missileIndex++;
    PlayAnim("MissileAttack");
    Fire({.weapon = EEnemyWeapon::BossMechRockets,
          .direction = {0, 1, 0},
          .origin = owner->GetRangedShootPointPosition(0),
          .delay = fireTime,
          .target = missileIndex % 2 == 0 ? Player().CenterPoint()
                                          : BossFloor::RandomPosition({.left = 4, .right = 4, .near = 2, .far = 2}),
          .sound = AiSounds::attack,
          .muzzle = true,
          .onDestroy = Shots::Split(*owner, [this](Vec3 position, Vec3) { OnMissileDestroy(position); })});
}

void CEnemyStateBossMech::OnMissileDestroy(Vec3 position) const {
    // The fragments start 1 unit above the point where the missile ended, in four directions of a
    // ring.
    for (int side = 1; side <= 4; side++)
        Fire({.weapon = EEnemyWeapon::BossMechRocketShrapnel,
              .direction = Aiming::Ring({0, 0, 1}, side, 4),
              .origin = position + Vec3{0, 1, 0}});
}

// --- Guns -----------------------------------------------------------------------------------------------------------

void CEnemyStateBossMech::PrepareGunAttack() {
    Begin(EMechState::GunAttackPrepare, GUN_ATTACK_PREPARE_TIME);
    PlayAnim("GunStart", blendTime);
    LookAt(Player().Position(), 0.2f);
}

void CEnemyStateBossMech::FireGun() {
    stateTime = 0;
    attacked = true;
    gunIndex++;
    LookAt(Player().Position(), attackDuration);
    PlayAnim("GunAttack");
    // The gun number is also its shoot point; 0 belongs to the missiles and 3 to the orbs. Gun 1
    // fires at once and gun 2 after 0.24 seconds, but both aims are taken now, from where the hero
    // is at this moment. A gunsCount of 10 therefore means 20 shots.
    for (int gun : {1, 2}) {
        Vec3 muzzle = owner->GetRangedShootPointPosition(gun), target = Player().CenterPoint();
        Fire({.weapon = EEnemyWeapon::BossMechGun,
              .direction = Normalized(target - muzzle),
              .origin = muzzle,
              .delay = gun == 1 ? 0 : fireTime,
              .target = target,
              .sound = AiSounds::volley,
              .shootPoint = gun,
              .muzzle = true});
    }
}

// --- Orbs -----------------------------------------------------------------------------------------------------------

void CEnemyStateBossMech::StartOrbAttack() {
    Begin(EMechState::OrbAttack, ORB_ATTACK_DURATION);
    // Must be set before LookAt, which is given the same time, so that the turn fits the wait
    // before the shot.
    fireTime = ORB_ATTACK_FIRE_TIME;
    LookAt(Player().Position(), fireTime);
    PlayAnim("OrbAttack");
    PlaySound(AiSounds::storm);
}

void CEnemyStateBossMech::UpdateOrbAttack() {
    if (stateTime > attackDuration)
        return GoToState(EEnemyStateId::Idle);
    // The fan leaves once, after 0.85 seconds; attacked then blocks it for the rest of the 1.7
    // seconds.
    if (!attacked && stateTime > fireTime)
        FireOrb();
}

void CEnemyStateBossMech::FireOrb() {
    attacked = true;
    Vec3 muzzle = owner->GetRangedShootPointPosition(3), target = Player().CenterPoint();
    Shots::Fan(*owner,
               {.weapon = EEnemyWeapon::BossMechOrb,
                .origin = muzzle,
                .target = target,
                .hiddenDistance = 2,
                .sound = AiSounds::heavyAttack,
                .shootPoint = 3,
                .muzzle = true},
               Normalized(target - muzzle), orbsFireAngle, orbsCount);
}

void CEnemyStateBossMech::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    // The shrapnel belongs in the list too, although no attack starts with it: OnMissileDestroy
    // fires it.
    weapons.insert(weapons.end(), {EEnemyWeapon::BossMechRockets, EEnemyWeapon::BossMechRocketShrapnel,
                                   EEnemyWeapon::BossMechGun, EEnemyWeapon::BossMechOrb});
}
