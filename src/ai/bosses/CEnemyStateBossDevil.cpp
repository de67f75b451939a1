/*
 * Runs the devil's three attacks as a small state machine inside one enemy state. OnStateStart
 * takes the next attack from the pattern list, Begin or a direct assignment enters a phase, and
 * OnStateUpdate dispatches on that phase until it goes to Idle. Entering a phase sets stateTime
 * back to 0, so fireTime and attackDuration count from the start of the phase and not of the whole
 * attack. OnStateEnd undoes what an interruption can leave behind: an invisible boss or a jet that
 * is still pending.
 */
#include "ai/bosses/CEnemyStateBossDevil.h"
#include "agents/actions/CAgentActionFireMeleeAiInAngle.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "agents/explosions/CExplosionFirejet.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/Shots.h"
#include "ai/bosses/AttackList.h"
#include "ai/bosses/BossFloor.h"
#include "battle/Battle.h"
#include "battle/grid/CRoomGrid.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/CUtils.h"
#include "engine/pools/CReturnToPoolAfterTime.h"
#include "platform/maths/Random.h"
#include "platform/navigation/Navigation.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "pools/EPoolOthers.h"

DESCRIBE(CEnemyStateBossDevil, CEnemyStateWithTimer)
    FIELDS(patternStates, rocksCount, explodedFireballsCount, fireballSegmentAngle, firejetsCount)
END

constexpr uint32_t wingsClose = 349381043;

// --- Choice of the attack --------------------------------------------------------------------------------------------

CEnemyStateBossDevil::EDevilPatternState CEnemyStateBossDevil::StartRandomState() {
    constexpr EDevilPatternState states[] = {EDevilPatternState::Fireball, EDevilPatternState::Firejet,
                                             EDevilPatternState::SwordSwing};
    // Roll's result is used as an index, so it must stay below 3, and the order of the array
    // decides which attack gets which chance.
    return states[AttackList::Roll({0.33f, 0.66f})];
}

void CEnemyStateBossDevil::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    // The state object is used again for later attacks, so flags of the last run must be cleared
    // or nothing would fire.
    attacked = looked = false;
    // The roll is passed as a function, so AttackList can call it when it needs a random attack.
    switch (AttackList::Next(patternStates, patternIndex, &StartRandomState)) {
    case EDevilPatternState::SwordSwing:
        return StartSwordAttackDisappear();
    case EDevilPatternState::Fireball:
        return StartFireballAttack();
    // Takes Firejet and any value without its own case, so an unexpected entry still leads to an
    // attack.
    default:
        return PrepareFirejetAttack();
    }
}

void CEnemyStateBossDevil::Begin(EDevilState next, float duration, const char* anim, uint32_t sound) {
    state = next;
    attackDuration = duration;
    // Must be reset with each phase, because all checks compare stateTime with times relative to
    // the phase. fireTime isn't set here; phases that fire set it themselves.
    stateTime = 0;
    PlayAnim(anim, 0.3f);
    PlaySound(sound);
}

void CEnemyStateBossDevil::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    switch (state) {
    case EDevilState::SwordAttackPrepare:
        if (stateTime > attackDuration)
            Disappear();
        return;
    case EDevilState::SwordAttackInvisible:
        if (stateTime > attackDuration)
            StartSwordSwingAttack();
        return;
    case EDevilState::SwordAttackSwing:
        return UpdateSwordSwing();
    case EDevilState::FireballAttack:
        return UpdateFireball();
    case EDevilState::FireJetAttack:
        return UpdateFirejet();
    case EDevilState::FireJetIdle:
        if (stateTime > attackDuration)
            StartFirejetAttack();
        return;
    case EDevilState::None:
        break;
    }
    // Reached with None or an unknown phase; all the others return from the switch.
    throw OutOfRange("state", "Unknown attack of the devil");
}

// If the state is interrupted while the boss is invisible, show it again.
void CEnemyStateBossDevil::OnStateEnd() {
    CEnemyStateWithTimer::OnStateEnd();
    // Reads the old phase and clears it in one step. Only the invisible phase has hidden the boss,
    // so only then must it be shown.
    if (std::exchange(state, EDevilState::None) == EDevilState::SwordAttackInvisible)
        SetVisible(true);
    CancelFirejet();
}

// --- Sword ----------------------------------------------------------------------------------------------------------

void CEnemyStateBossDevil::StartSwordAttackDisappear() {
    Begin(EDevilState::SwordAttackPrepare, SWORD_ATTACK_DISAPPEAR_DURATION, "SwordAttackDisappear", AiSounds::roar);
}

void CEnemyStateBossDevil::SetVisible(bool isHere) {
    owner->SetImmortal(!isHere, invisible);
    owner->SetActiveRenderes(isHere);
    // A dead boss gets its renderers back, but its collisions and colliders aren't switched on
    // again.
    if (isHere && owner->IsDead())
        return;
    owner->SetActiveProjectileCollisions(isHere);
    owner->SetActivePhysicsColliders(isHere);
}

bool CEnemyStateBossDevil::IsTeleportPositionValid(Vec3 position) {
    const CRoomGrid* room = CurrentBattle::Grid();
    Require(room, "A boss needs a room");
    Vec3 low = room->LeftBottomPosition(), high = room->RightTopPosition();
    // Compares x and z only, and a point exactly on the border counts as outside.
    return position.x > low.x && position.x < high.x && position.z > low.z && position.z < high.z;
}

// Ahead of a running hero, or at the hero if that would be outside of the room. Always on walkable ground, and not in
// a wall.
Vec3 CEnemyStateBossDevil::SwordTarget() const {
    constexpr float ahead = 4, halfWidth = 3, farthest = 10;
    // A standing hero has no direction, so the target is the hero's own position. For one at x =
    // 10 who runs along x, it is x = 14; if the room ends at x = 12, the next check falls back to
    // 10.
    Vec3 hero = Player().Position(), target = hero + Normalized(Player().Velocity()) * ahead;
    if (!IsTeleportPositionValid(target))
        target = hero;
    target = BossFloor::Inside(target, halfWidth);
    // If there is no walkable point within 10 units, the target stays as it is.
    target = Navigation::Nearest(target, farthest).value_or(target);
    return {target.x, 0.1f, target.z};
}

void CEnemyStateBossDevil::Disappear() {
    TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 0, true));
    // Chosen once, before the boss vanishes, and kept while it is invisible. The sign marks this
    // very point, so the hero has 0.8 seconds to get away from it.
    swordAttackTarget = SwordTarget();
    // An empty pool only costs the sign; the attack goes on.
    if (auto* sign = CPoolHolder::Take<CReturnToPoolAfterTime>(EPoolOthers::Pentagram)) {
        sign->GetTransform().SetPosition(swordAttackTarget);
        sign->Init();
    }
    SetVisible(false);
    // Set without Begin, since this phase has no animation or sound of its own. OnStateEnd relies
    // on this value to know that the boss is hidden.
    state = EDevilState::SwordAttackInvisible;
    attackDuration = SWORD_ATTACK_INVISIBLE_TIME;
    stateTime = 0;
}

// If the hero stands on the target, attack in the direction of the teleport, from a position just before him: at the
// same position, both would be separated sideways, and the boss would face away from him.
void CEnemyStateBossDevil::StartSwordSwingAttack() {
    constexpr float same = 0.05f, before = 0.2f;
    // The old position is read before the teleport, and the direction to the hero is measured from
    // the target, where the boss is about to stand.
    Vec3 from = owner->Position(), toHero = CUtils::HorizontalVec3(Player().Position() - swordAttackTarget);
    TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 1, true));
    swordAttackDir = Normalized(toHero);
    if (Length(toHero) < same) {
        // For example, with the boss at x = 0 and both target and hero at x = 6, the direction is
        // +x and the target moves back by 0.2 to x = 5.8, so the hero is in front of the boss.
        swordAttackDir = Normalized(CUtils::HorizontalVec3(swordAttackTarget - from));
        // The boss already stands on the target too, so no direction is left and a fixed one is
        // used.
        if (swordAttackDir == Vec3{})
            swordAttackDir = {0, 0, -1};
        swordAttackTarget -= swordAttackDir * before;
    }
    fireTime = SWORD_ATTACK_APPEAR_FIRE_TIME;
    // Teleports while still hidden, or the boss would show up and collide at its old position
    // first.
    owner->Teleport(swordAttackTarget, LookRotation(swordAttackDir));
    SetVisible(true);
    Begin(EDevilState::SwordAttackSwing, SWORD_ATTACK_APPEAR_DURATION, "SwordAttackAppear", AiSounds::windup);
}

void CEnemyStateBossDevil::UpdateSwordSwing() {
    constexpr float angle = 38, reach = 12;
    // The flag makes the swing hit once, although the condition stays true until the phase ends.
    if (!attacked && stateTime > fireTime) {
        attacked = true;
        // Uses the position and direction stored at the teleport, so a hero who moves during the
        // 0.84 seconds before the hit isn't followed.
        TriggerAction(CAgentActionFireMeleeAiInAngle::Get(owner.Get(), EEnemyWeapon::BossDevilSword, swordAttackTarget,
                                                          swordAttackDir, AiSounds::attack, angle, reach));
    }
    if (stateTime > attackDuration)
        GoToState(EEnemyStateId::Idle);
}

// --- Fireball -------------------------------------------------------------------------------------------------------

void CEnemyStateBossDevil::StartFireballAttack() {
    fireTime = FIREBALL_ATTACK_FIRE_TIME;
    LookAt(Player().Position(), fireTime);
    Begin(EDevilState::FireballAttack, FIREBALL_ATTACK_DURATION, "FireballAttack", AiSounds::storm);
}

void CEnemyStateBossDevil::UpdateFireball() {
    constexpr float looksBefore = 0.5f;
    if (stateTime > attackDuration)
        return GoToState(EEnemyStateId::Idle);
    // With a fire time of 2, the second look starts after 1.5 seconds and corrects for a hero who
    // has moved since the start. The flag keeps it from restarting each frame.
    if (!looked && stateTime > fireTime - looksBefore) {
        looked = true;
        LookAt(Player().Position(), looksBefore);
    }
    // Everything below runs once per attack, because FireFireball sets attacked.
    if (attacked || stateTime <= fireTime)
        return;
    FireRocks();
    FireFireball();
    // Drawn before the call, since C++ leaves the order in which arguments are evaluated open.
    // With a single draw left in the call, the random numbers are used in a fixed order.
    float duration = Random::Range(0.4f, 0.8f), speed = Random::Range(1.4f, 2.6f);
    ShakeCamera(duration, speed, Random::Range(1.1f, 1.6f));
}

// The first rock falls on the hero.
void CEnemyStateBossDevil::FireRocks() {
    for (int i = 0; i < rocksCount; i++) {
        Vec3 target =
            i == 0 ? Player().CenterPoint() : BossFloor::RandomPosition({.left = 2, .right = 2, .near = 2, .far = 2});
        // Each rock starts 50 units above its target and falls straight down. The delays grow by
        // 0.3, so five rocks start at 0, 0.3, 0.6, 0.9 and 1.2 seconds. All targets are picked
        // now, so late rocks don't follow the hero.
        Fire({.weapon = EEnemyWeapon::BossDevilRock,
              .direction = {0, -1, 0},
              .origin = target + Vec3{0, 50, 0},
              .delay = 0.3f * static_cast<float>(i),
              .target = target});
    }
}

void CEnemyStateBossDevil::FireFireball() {
    attacked = true;
    // Aims from the hand and not from the boss's position, so that the path really leads through
    // the hero's centre.
    Vec3 hand = owner->GetRangedShootPointPosition(1), hero = Player().CenterPoint();
    Fire({.weapon = EEnemyWeapon::BossDevilFireball,
          .direction = Normalized(hero - hand),
          .origin = hand,
          .target = hero,
          .hiddenDistance = 1,
          .shootPoint = 1,
          .muzzle = true,
          .onDestroy = Shots::Split(*owner, [this](Vec3 position, Vec3) { OnFireballDestroy(position); })});
}

// Splits towards the hero, unless it has hit him.
void CEnemyStateBossDevil::OnFireballDestroy(Vec3 position) const {
    constexpr float hits = 2;
    Vec3 hero = Player().CenterPoint();
    // Closer than 2 units on the ground counts as a hit; height is ignored.
    if (CUtils::HorizontalDistance(position, hero) < hits)
        return;
    // The fan is flat, at height 1. A fireball that ends at (0, 3, 0) with the hero at x = 5 gives
    // an origin of (0.2, 1, 0) and a target of (5, 1, 0).
    Vec3 direction = Normalized(CUtils::HorizontalVec3(hero - position));
    Shots::Fan(*owner,
               {.weapon = EEnemyWeapon::BossDevilExplodedFireball,
                .origin = Vec3{position.x, 1, position.z} + direction * 0.2f,
                .target = {hero.x, 1, hero.z},
                .hiddenDistance = 1},
               direction, fireballSegmentAngle, explodedFireballsCount);
}

// --- Jets of fire ---------------------------------------------------------------------------------------------------

void CEnemyStateBossDevil::PrepareFirejetAttack() {
    firejetIndex = 0;
    // Without any jets there is nothing to wait for, so the attack ends at once.
    if (firejetsCount > 0)
        StartFirejetAttack();
    else
        GoToState(EEnemyStateId::Idle);
}

void CEnemyStateBossDevil::StartFirejetAttack() {
    // Each jet needs this reset, not only the first: FireFirejet sets the flag, and the next jet
    // would never be fired.
    attacked = false;
    fireTime = FIREJET_ATTACK_FIRE_TIME;
    LookAt(Player().Position(), fireTime);
    Begin(EDevilState::FireJetAttack, FIREJET_ATTACK_DURATION, "FirejetAttack", wingsClose);
}

// The jet is started after 1 second with a delay of 0.9, so about 0.1 seconds are left before the
// phase's duration of 2 is over. Waiting for the routine matters because leaving the state would
// cancel a pending jet.
void CEnemyStateBossDevil::UpdateFirejet() {
    if (!attacked && stateTime > fireTime)
        FireFirejet();
    // At low frame rates the explosion may still be pending.
    if (stateTime <= attackDuration || firejetRoutine.IsRunning())
        return;
    // FireFirejet has already counted this jet. With three jets, the index is 1 and 2 at the two
    // pauses, and 3 leads to Idle.
    if (firejetIndex >= firejetsCount)
        return GoToState(EEnemyStateId::Idle);
    // The pause keeps the current animation, so the phase is entered without Begin.
    state = EDevilState::FireJetIdle;
    attackDuration = FIREJET_ATTACK_IDLE_TIME;
    stateTime = 0;
}

void CEnemyStateBossDevil::FireFirejet() {
    constexpr float ahead = 4.5f, radius = 7, delay = 0.9f;
    attacked = true;
    // Counted even if no jet or weapon is available, so the loop still comes to its end.
    firejetIndex++;
    // 4.5 units ahead of a running hero, or right at a standing one. The height is replaced below,
    // so the jet starts near the floor.
    Vec3 position = Player().CenterPoint() + Normalized(Player().Velocity()) * ahead;
    auto* weapon = owner->GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::BossDevilFirejet);
    firejet = CPoolHolder::Take<CExplosionFirejet>(EExplosionId::Firejet);
    // Without a jet or its weapon no routine starts, and UpdateFirejet simply waits for the
    // duration.
    if (firejet && weapon)
        firejetRoutine = owner->StartRoutine(firejet->ExplodeFirejet({position.x, 0.1f, position.z}, {0, 1, 0},
                                                                     owner.Get(), weapon->damage, radius, 0, 0, 0, 0,
                                                                     weapon->damageGeometryCollisionMask, delay));
}

// A jet that hasn't erupted yet is cancelled.
void CEnemyStateBossDevil::CancelFirejet() {
    // A finished routine means that the jet needs no cancelling, so its object is left alone.
    if (!firejetRoutine.IsRunning())
        return;
    // Stopped before the object goes back to its pool, or the routine would go on working with a
    // returned jet.
    owner->StopRoutine(firejetRoutine);
    if (firejet)
        firejet->Get<CReturnToPoolAfterTime>()->DestroyObject();
}

void CEnemyStateBossDevil::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    // Also names the weapons that are fired as part of others: the rocks, and the fan of the split
    // fireball.
    weapons.insert(weapons.end(),
                   {EEnemyWeapon::BossDevilSword, EEnemyWeapon::BossDevilFireball, EEnemyWeapon::BossDevilFirejet,
                    EEnemyWeapon::BossDevilRock, EEnemyWeapon::BossDevilExplodedFireball});
}
