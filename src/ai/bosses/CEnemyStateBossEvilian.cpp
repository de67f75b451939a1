/*
 * Runs one attack from an authored list each time the state starts, taking the entries in turn.
 * Begin sets the state times at which the attack fires and ends; OnStateUpdate compares them with
 * stateTime and returns to Idle at the end. Circles and slime fire once, whereas the fans set up
 * the next shot themselves until six are out. The flag attacked stops further shots, and lookAt is
 * shared by the turns towards the hero.
 */
#include "ai/bosses/CEnemyStateBossEvilian.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/Shots.h"
#include "ai/bosses/BossFloor.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateBossEvilian, CEnemyStateWithTimer)
    FIELDS(attacksPatternLoop)
END

static float SpreadOf(const CAgentAi& owner, EEnemyWeapon weapon) {
    // A missing weapon gives no spread, so the shot is aimed exactly.
    auto* gun = owner.GetWeapon<CConfigEnemyWeapon>(weapon);
    return gun ? gun->fireSpread : 0;
}

// --- Choice of the attack --------------------------------------------------------------------------------------------

void CEnemyStateBossEvilian::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    // Also guards the remainder below, which would divide by zero for an empty list.
    if (attacksPatternLoop.empty())
        return GoToState(EEnemyStateId::Idle);
    patternAttacksDoneCount = 0;
    currentStateIndex = (currentStateIndex + 1) % attacksPatternLoop.size();
    state = attacksPatternLoop[currentStateIndex];
    switch (state) {
    case EEvilianState::Pattern:
        StartPatternAttack();
        break;
    case EEvilianState::Circles:
        Begin(CIRCLES_ATTACK_FIRE_TIME, CIRCLES_ATTACK_DURATION, "Fire3", AiSounds::storm);
        break;
    case EEvilianState::Slime:
        Begin(SLIME_ATTACK_FIRE_TIME, SLIME_ATTACK_DURATION, "Fire2", AiSounds::windup);
        break;
    }
    // May still be true from the last run, and OnStateUpdate would then never fire.
    attacked = false;
}

void CEnemyStateBossEvilian::Begin(float fireTime, float duration, const char* anim, uint32_t sound) {
    attackTime = fireTime;
    endTime = duration;
    PlayAnim(anim);
    PlaySound(sound);
}

void CEnemyStateBossEvilian::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (endTime <= stateTime)
        return GoToState(EEnemyStateId::Idle);
    if (attacked || stateTime <= attackTime)
        return;
    switch (state) {
    case EEvilianState::Pattern:
        return UpdatePattern();
    case EEvilianState::Circles:
        attacked = true;
        FireCircles();
        // Follows FireCircles, which ends lookAt; turning first would be cut short at once.
        return UpdateLookatDir(Player().Position());
    case EEvilianState::Slime:
        attacked = true;
        return FireSlime();
    }
    throw OutOfRange("state", "Unknown attack of the evilian");
}

void CEnemyStateBossEvilian::UpdateLookatDir(Vec3 target) { Follow(lookAt, target, 0.2f); }

// --- Fans -----------------------------------------------------------------------------------------------------------

void CEnemyStateBossEvilian::StartPatternAttack() {
    // Fire times count from the start of the state: 0 for the first fan, then 0.5, 1 and so on to
    // 2.5 for the sixth, well before the end at 3.5. The aim is taken when the previous fan
    // leaves, so a later fan goes where the hero was about half a second before.
    Begin(static_cast<float>(patternAttacksDoneCount) * PATTERN_FIRE_TIME, PATTERN_ATTACK_DURATION, "Fire1",
          AiSounds::roar);
    patternAttackDir = Normalized(Player().Position() - owner->Position());
    UpdateLookatDir(owner->Position() + patternAttackDir * 20);
}

void CEnemyStateBossEvilian::UpdatePattern() {
    FirePattern();
    patternAttacksDoneCount++;
    // True after the sixth fan. The call below then still plays the animation and the sound, but
    // no seventh fan follows.
    attacked = patternAttacksDoneCount >= PATTERN_ATTACKS_COUNT;
    if (!attacked)
        StartPatternAttack(); // twice, as the finger snap is played twice
    StartPatternAttack();
}

// Five directions of three parallel projectiles each.
void CEnemyStateBossEvilian::FirePattern() const {
    constexpr int ribs = 5, lanes = 3;
    constexpr float between = 15, first = -50, apart = 0.75f, leftmost = -1.125f;
    Vec3 middle = owner->GetRangedShootPointPosition(0);
    // Every second fan is shifted by one gap: even ones lie at -50, -35, -20, -5 and 10 degrees
    // from the aim, odd ones at -35 to 25.
    float lean = patternAttacksDoneCount % 2 == 0 ? 0 : between;
    for (int rib = 0; rib < ribs; rib++) {
        Vec3 direction = RotateY(patternAttackDir, first + lean + between * static_cast<float>(rib));
        // Lanes lie across the direction at -1.125, -0.375 and 0.375, so the three projectiles fly
        // in parallel.
        for (int lane = 0; lane < lanes; lane++)
            Fire({.weapon = EEnemyWeapon::BossEvilianPattern,
                  .direction = direction,
                  .origin = middle + Vec3{-direction.z, 0, direction.x} * (leftmost + apart * static_cast<float>(lane)),
                  .delay = 0.35f,
                  .hiddenDistance = 3,
                  .muzzle = true});
    }
}

// --- Circles --------------------------------------------------------------------------------------------------------

// They land at a quarter and a fifth of the distance to the hero.
void CEnemyStateBossEvilian::FireCircles() {
    Vec3 origin = owner->GetRangedShootPointPosition(0), hero = Player().Position();
    float spread = SpreadOf(*owner, EEnemyWeapon::BossEvilianCircles), distance = Distance(origin, hero);
    for (float share : {0.25f, 0.2f}) {
        // The scatter is horizontal and moves the aim alone; the range still comes from the real
        // distance, so at 20 units the balls land 5 and 4 units away.
        Vec3 direction = Normalized(hero + CUtils::HorizontalVec3(Random::InBall() * spread) - origin);
        Fire({.weapon = EEnemyWeapon::BossEvilianCircles,
              .direction = direction,
              .origin = origin,
              .target = origin + direction * (distance * share),
              .onDestroy = Shots::Split(
                  *owner, [this](Vec3 position, Vec3 direction) { OnCircleDestroy(position, direction); })});
    }
    lookAt.End();
}

void CEnemyStateBossEvilian::OnCircleDestroy(Vec3 position, Vec3 direction) const {
    constexpr int count = 5;
    float spread = SpreadOf(*owner, EEnemyWeapon::BossEvilianCirclesSubprojectile);
    // The flight direction counts ten times, so the pieces go on roughly as the ball flew,
    // scattered by the spread.
    for (int i = 0; i < count; i++)
        Fire({.weapon = EEnemyWeapon::BossEvilianCirclesSubprojectile,
              .direction = Normalized(CUtils::HorizontalVec3(direction * 10 + Random::InBall() * spread)),
              .origin = {position.x, 1, position.z}});
}

// --- Slime ----------------------------------------------------------------------------------------------------------

void CEnemyStateBossEvilian::FireSlime() {
    constexpr int count = 8;
    Vec3 origin = owner->GetRangedShootPointPosition(1);
    // One muzzle effect serves the eight projectiles, since they leave the same shoot point
    // together.
    bool isFirst = true;
    for (Vec3 position : BossFloor::GetRandomPointsInRoom(count))
        Fire({.weapon = EEnemyWeapon::BossEvilianSlime,
              .direction = Normalized(position - origin),
              .origin = origin,
              .delay = 0.5f,
              .target = position + Vec3{0, 0.1f, 0},
              .shootPoint = 1,
              .muzzle = std::exchange(isFirst, false)});
    lookAt.End();
}

void CEnemyStateBossEvilian::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), {EEnemyWeapon::BossEvilianPattern, EEnemyWeapon::BossEvilianCircles,
                                   EEnemyWeapon::BossEvilianCirclesSubprojectile, EEnemyWeapon::BossEvilianSlime});
}
