/*
 * Runs one boss attack at a time. OnStateStart picks it at random, and the chosen attack sets
 * attackTime and endTime; OnStateUpdate then compares the state time with both, acts once
 * attackTime has passed and returns to idle at endTime. Fans follow one another because UpdateFire
 * moves attackTime on, while the crawlers come in one go. A run is handed straight to the
 * SpecialAttack state.
 */
#include "ai/bosses/CEnemyStateBossvGravedigger.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/CEnemyManager.h"
#include "ai/bosses/BossFloor.h"
#include "ai/bosses/BossSummons.h"
#include "battle/Battle.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateBossvGravedigger, CEnemyStateWithTimer)
END

// --- Choice of the attack --------------------------------------------------------------------------------------------

// Never runs or summons twice in a row, and summons nothing while other enemies are alive.
CEnemyStateBossvGravedigger::EGravediggerState CEnemyStateBossvGravedigger::GetSubState() const {
    // A roll refused by one check falls through to the next. With no other enemies, the odds after
    // a run are 0.66 for crawlers and 0.34 for fans; after crawlers they are 0.33 for a run and
    // 0.67 for fans.
    float roll = Random::Value();
    if (roll < 0.33f && lastState != EGravediggerState::Run)
        return EGravediggerState::Run;
    if (roll < 0.66f && CurrentBattle::Enemies()->enemies.size() <= 1 && lastState != EGravediggerState::Spawn)
        return EGravediggerState::Spawn;
    return EGravediggerState::Fire;
}

void CEnemyStateBossvGravedigger::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    patternAttacksDoneCount = 0;
    attacked = false;
    lastState = GetSubState();
    switch (lastState) {
    case EGravediggerState::Fire:
        return FireAttack();
    case EGravediggerState::Spawn:
        return StartSpawn();
    case EGravediggerState::Run:
        return GoToState(EEnemyStateId::SpecialAttack);
    }
}

void CEnemyStateBossvGravedigger::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (endTime <= stateTime)
        return GoToState(EEnemyStateId::Idle);
    if (attacked || stateTime <= attackTime)
        return;
    state == EGravediggerState::Fire ? UpdateFire() : UpdateSpawn();
}

void CEnemyStateBossvGravedigger::UpdateLookatDir(Vec3 target) { Follow(lookAt, target, 0.3f); }

// --- Fans -----------------------------------------------------------------------------------------------------------

void CEnemyStateBossvGravedigger::FireAttack() {
    state = EGravediggerState::Fire;
    endTime = FIRE_ATTACK_DURATION;
    // Counted from the start of the state, not from the previous fan: the fans come just after 0,
    // 1, 2 and 3 seconds, and the end stays at 5.
    attackTime = static_cast<float>(patternAttacksDoneCount) * FIRE_FIRE_TIME;
    PlayAnim("Fire3");
    patternAttackDir = Normalized(Player().Position() - owner->Position());
    UpdateLookatDir(owner->Position() + patternAttackDir * 20);
    PlaySound(AiSounds::storm);
}

void CEnemyStateBossvGravedigger::UpdateFire() {
    FireFan();
    patternAttacksDoneCount++;
    attacked = patternAttacksDoneCount >= FIRE_ATTACKS_COUNT;
    if (!attacked) { // twice, so that the boss turns again
        FireAttack();
        lookAt.End();
    }
    FireAttack();
}

void CEnemyStateBossvGravedigger::FireFan() {
    // The shots run from -80 to about 66.7 degrees. The seventh, i = 6, comes out at 0 and flies
    // straight at the hero.
    constexpr float first = -80, between = 13.333333f;
    Vec3 origin = owner->GetRangedShootPointPosition(0);
    // Flattened before it is normalized, so the shots fly level however high the shoot point is.
    Vec3 aim = Normalized(CUtils::HorizontalVec3(Player().Position() - origin));
    for (int i = 0; i < FIRE_ATTACK_PROJECTILES_COUNT; i++)
        Fire({.weapon = EEnemyWeapon::BossGravediggerProjectile,
              .direction = RotateY(aim, first + between * static_cast<float>(i)),
              .origin = origin,
              .delay = 0.5f,
              .sound = AiSounds::heavyAttack});
}

// --- Crawlers -------------------------------------------------------------------------------------------------------

void CEnemyStateBossvGravedigger::StartSpawn() {
    state = EGravediggerState::Spawn;
    // Must stay below endTime: OnStateUpdate checks the end first, so a later attack would never
    // come.
    attackTime = 3;
    endTime = 3.5f;
    PlayAnim("Fire2");
    PlaySound(AiSounds::windup);
}

void CEnemyStateBossvGravedigger::UpdateSpawn() {
    // Keeps OnStateUpdate from summoning again in the next frame.
    attacked = true;
    if (state == EGravediggerState::Spawn)
        SpawnAlies();
    UpdateLookatDir(Player().Position());
}

void CEnemyStateBossvGravedigger::SpawnAlies() {
    // OnStateStart doesn't reset crawlerSpawns, so successive summons bring 4, 5, 6 and then 6
    // crawlers again.
    for (int i = 0; i < crawlerSpawns; i++) {
        Vec3 position = BossFloor::RandomInnerPosition();
        BossSummons::Spawn(EAiId::ZombieCrawler, position, BossSummons::RotationTo(position, Player().Position()), 0);
    }
    crawlerSpawns = std::min(crawlerSpawns + 1, MAX_CRAWLER_SPAWNS);
}

void CEnemyStateBossvGravedigger::AddNextStates(std::vector<EEnemyStateId>& next) const {
    // The states that this class passes to GoToState; a new one belongs here too.
    next.insert(next.end(), {EEnemyStateId::Idle, EEnemyStateId::SpecialAttack});
}

void CEnemyStateBossvGravedigger::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.push_back(EEnemyWeapon::BossGravediggerProjectile);
}
