/*
 * Chooses one of four attacks on entry, plays its opening animation and sound, and lets the update
 * drive it by fixed times in the state. Falling ice, the fan and the ground spikes are handled
 * here; the leap is left to the base class, which gets just a sound. The shared fired flag limits
 * each shooting attack to one volley. The switches in StartAttack and OnStateUpdate must cover the
 * same states, as an unhandled one throws.
 */
#include "ai/bosses/CEnemyStateBossYetiAttack.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/bosses/BossFloor.h"
#include "data/ids/EEnemyWeapon.h"
#include "platform/maths/Random.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateBossYetiAttack::CYetiData)
    FIELDS(clampAttackPRojectilesCount, ejectedThornsCount)
END

DESCRIBE(CEnemyStateBossYetiAttack, CEnemyStateBossLeaping)
    FIELDS(data)
END

constexpr uint32_t poundSound = 349381043;
// Nearer than this the leap is never chosen.
constexpr float leapsFrom = 15;

// --- Choice of the attack --------------------------------------------------------------------------------------------

CEnemyStateBossYetiAttack::EYetiState CEnemyStateBossYetiAttack::GetState() const {
    bool isFar = Distance(owner->Position(), Player().Position()) >= leapsFrom;
    // A roll of 0.75 or more means a leap; if the hero is too near, it is thrown away and drawn
    // again. With even rolls each attack has a chance of a quarter when he is far, and the other
    // three a third each when he is near.
    while (true) {
        float roll = Random::Value();
        if (roll < 0.25f)
            return EYetiState::Clamp;
        if (roll < 0.5f)
            return EYetiState::Spikes;
        if (roll < 0.75f)
            return EYetiState::IceThorns;
        if (isFar)
            return EYetiState::Jump;
    }
}

void CEnemyStateBossYetiAttack::OnStateStart() {
    CEnemyStateBossLeaping::OnStateStart();
    state = GetState();
    StartAttack();
    TurnToPlayer();
    // Cleared on each entry, or the falling ice would shake the camera on its first use alone.
    cameraShakePlayed = false;
}

void CEnemyStateBossYetiAttack::StartAttack() {
    switch (state) {
    case EYetiState::Clamp:
        PlayAnim("Attack1");
        return PlaySound(AiSounds::roar);
    case EYetiState::IceThorns:
        PlayAnim("Attack2");
        return PlaySound(AiSounds::windup);
    case EYetiState::Jump:
        PlayAnim("JumpStart");
        return PlaySound(AiSounds::storm);
    case EYetiState::Spikes:
        PlayAnim("Attack3");
        return PlaySound(poundSound);
    case EYetiState::None:
        break;
    }
    throw OutOfRange("state", "Unknown attack of the yeti");
}

void CEnemyStateBossYetiAttack::OnStateUpdate(int frame) {
    CEnemyStateBossLeaping::OnStateUpdate(frame);
    switch (state) {
    case EYetiState::Clamp:
        return UpdateClamp();
    case EYetiState::IceThorns:
        return UpdateThorns();
    case EYetiState::Jump:
        return UpdateJump(AiSounds::heavyAttack);
    case EYetiState::Spikes:
        return UpdateSpikes();
    case EYetiState::None:
        break;
    }
    throw OutOfRange("state", "Unknown attack of the yeti");
}

// --- Falling ice -----------------------------------------------------------------------------------------------------

void CEnemyStateBossYetiAttack::UpdateClamp() {
    // There is no return here, so the tests below still run in the last update. A long frame that
    // jumps from before 1.5 past 3.6 seconds therefore still drops the ice and shakes the camera.
    if (stateTime >= CLAMP_END_TIME)
        GoToState(EEnemyStateId::Idle);
    if (!fired && stateTime >= CLAMP_FIRE_TIME)
        FireClamps();
    if (!cameraShakePlayed && stateTime >= CLAMP_CAMERA_SHAKE_TIME) {
        cameraShakePlayed = true;
        DoPlayerDameraShake();
    }
}

std::vector<Vec3> CEnemyStateBossYetiAttack::GetMortarPositions() const {
    // The count is asked for once, here. FireClamps goes by the size of the list, since another
    // call to Value may give another number.
    std::vector<Vec3> positions(static_cast<size_t>(data.clampAttackPRojectilesCount.Value()));
    for (Vec3& position : positions)
        position = BossFloor::RandomPosition({.left = 4, .right = 5, .near = 2, .far = 4});
    return positions;
}

// The first one falls on the hero.
void CEnemyStateBossYetiAttack::FireClamps() {
    fired = true;
    std::vector<Vec3> positions = GetMortarPositions();
    // The delays spread the pieces over less than a second whatever their number: eight of them
    // fall at 0, 0.125 and so on up to 0.875.
    for (size_t i = 0; i < positions.size(); i++) {
        // The first random position goes unused, so the piece aimed at the hero counts towards the
        // total and is not an extra one.
        Vec3 target = i == 0 ? Player().Position() : positions[i];
        // Each piece starts 50 units above its target and flies straight down, so it lands on the
        // marked spot.
        Fire({.weapon = EEnemyWeapon::BossYetiClamp,
              .direction = {0, -1, 0},
              .origin = target + Vec3{0, 50, 0},
              .delay = static_cast<float>(i) / static_cast<float>(positions.size()),
              .target = target,
              .sound = AiSounds::attack});
    }
}

// --- Ice along the ground -------------------------------------------------------------------------------------------

void CEnemyStateBossYetiAttack::UpdateThorns() {
    if (stateTime >= THORNS_END_TIME)
        GoToState(EEnemyStateId::Idle);
    if (!fired && stateTime >= THORNS_FIRE_TIME)
        FireThorns();
    // Runs in each update, before and after the shot, so the boss keeps following the hero while
    // the fan is already on its way.
    FollowPlayer();
}

// A fan from edge to edge; a single thorn flies straight ahead.
void CEnemyStateBossYetiAttack::FireThorns() {
    fired = true;
    int count = data.ejectedThornsCount.Value();
    // Eight thorns give 70 / 7 = 10 degrees between neighbours, from -35 to 35. A single thorn is
    // handled apart, because count - 1 would be a division by zero.
    float step = count > 1 ? THORNS_EJECT_ANGLE / static_cast<float>(count - 1) : 0;
    float first = count > 1 ? -THORNS_EJECT_ANGLE / 2 : 0;
    // The fan is centred on where shoot point 0 faces at this moment, not on the hero himself.
    Vec3 ahead = owner->GetRangedShootPoint(0).point->Forward();
    for (int i = 0; i < count; i++)
        Fire({.weapon = EEnemyWeapon::BossYetiThorns,
              .direction = RotateY(ahead, first + step * static_cast<float>(i)),
              .origin = owner->GetRangedShootPointPosition(0),
              .delay = 1 / static_cast<float>(count)});
}

void CEnemyStateBossYetiAttack::UpdateSpikes() {
    if (stateTime >= SPIKES_END_TIME)
        GoToState(EEnemyStateId::Idle);
    // Comes after the end test for the same reason as in the other attacks: a late last update
    // still fires.
    if (fired || stateTime < SPIKES_FIRE_TIME)
        return;
    fired = true;
    Fire({.weapon = EEnemyWeapon::BossYetiSpikes,
          .direction = owner->GetRangedShootPoint(1).point->Forward(),
          .origin = owner->GetRangedShootPointPosition(1)});
}

void CEnemyStateBossYetiAttack::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    // Must name each weapon that the Fire calls above use; the leap adds none here.
    weapons.insert(weapons.end(),
                   {EEnemyWeapon::BossYetiClamp, EEnemyWeapon::BossYetiThorns, EEnemyWeapon::BossYetiSpikes});
}
