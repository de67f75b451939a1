/*
 * Works through an authored list of attacks, one per visit to the state: rows of projectiles,
 * rays, miniguns or thorns. OnStateStart moves to the next entry and starts it, and OnStateUpdate
 * calls the method for that type. Three of the attacks run on attackAction, which supplies their
 * duration, and fire once when their moment comes. The miniguns have no such action and keep their
 * own time. OnStateEnd undoes whatever effects, guns or warning lines are still out.
 */
#include "ai/bosses/CEnemyStateBossRobosaurus.h"
#include "agents/actions/CAgentActionPlayAnimAtIndex.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/CUtils.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/maths/Random.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateBossRobosaurus::CFirePatern)
    FIELDS(firePaternColumsOdd, firePaternColumsOddSize, firePaternColumsEven, firePaternColumsEvenSize, firePaternRows,
           firePaternRowsDelay)
END
DESCRIBE(CEnemyStateBossRobosaurus::CRayAttack)
    FIELDS(rayAngle, projectilesCount, delayBetweenShoots)
END
DESCRIBE(CEnemyStateBossRobosaurus::CMinigunsAttack)
    FIELDS(fireRate, stateDuration)
END

DESCRIBE(CEnemyStateBossRobosaurus, CEnemyStateWithTimer)
    FIELDS(attacksPatern, firePatern, rayFire, minigunsAttack)
    ATTRIBUTES(NEEDED(attacksPatern))
END

constexpr float thornsFireTime = 2, minigunsDelay = 1; // seconds

// Follows the transform of the shoot point, so the result changes with the animation and the turn
// of the boss.
Vec3 CEnemyStateBossRobosaurus::ForwardOf(int shootPoint) const {
    return owner->GetRangedShootPoint(shootPoint).point->Forward();
}

// --- Choice of the attack --------------------------------------------------------------------------------------------

void CEnemyStateBossRobosaurus::SetNextAttack() {
    Require(!attacksPatern.empty(), "The robosaurus has no attacks");
    // Moves on before reading and wraps round: in a list of three, 2 is followed by 0. The check
    // above also keeps the remainder from dividing by zero.
    paternIndex = (paternIndex + 1) % attacksPatern.size();
    attackType = attacksPatern[paternIndex];
}

void CEnemyStateBossRobosaurus::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    fired = attackPaternEndAnimPlayed = false;
    SetNextAttack();
    // The time all rows need, so that the attack lasts longer with more of them: 5 rows with a
    // delay of 0.4 s add 2 s.
    float rows = firePatern.firePaternRowsDelay * static_cast<float>(firePatern.firePaternRows);
    switch (attackType) {
    case EAttackType::Patern:
        return StartAttack("AttackPaternStart",
                           rows + FIRE_PATERN_PREPARE_ANIM_DURATION + FIRE_PATERN_END_ANIM_DURATION, AiSounds::attack);
    case EAttackType::Ray:
        return StartAttack("FireRay", FIRE_RAY_ANIM_DURATION, AiSounds::windup);
    case EAttackType::Miniguns:
        // Starts no attackAction, so CheckEnd must not be used for this type.
        return StartMiniguns();
    case EAttackType::Spikes:
        return StartAttack("FireThorns", FIRE_RAY_ANIM_DURATION, AiSounds::spines);
    case EAttackType::None:
        break;
    }
    throw OutOfRange("attackType", "Unknown attack of the robosaurus");
}

void CEnemyStateBossRobosaurus::StartAttack(const char* anim, float duration, uint32_t sound) {
    // The duration given here is the one CheckEnd and UpdatePatern read back from attackAction.
    StartAction(CAgentActionRootMotionAttackAi::Get(owner.Get(), anim, duration, {}, 1, 0));
    PlaySound(sound);
}

void CEnemyStateBossRobosaurus::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    switch (attackType) {
    case EAttackType::Patern:
        return UpdatePatern();
    case EAttackType::Ray:
        return UpdateRay();
    case EAttackType::Miniguns:
        return UpdateMiniguns();
    case EAttackType::Spikes:
        return UpdateSpikes();
    case EAttackType::None:
        break;
    }
    throw OutOfRange("attackType", "Unknown attack of the robosaurus");
}

void CEnemyStateBossRobosaurus::CheckEnd() {
    // Needs a running attackAction. Its callers return early when there is none.
    if (attackAction->Duration < stateTime)
        GoToState(EEnemyStateId::Idle);
}

void CEnemyStateBossRobosaurus::OnStateEnd() {
    // Depends on attackType still being the attack of this visit, which holds because only
    // SetNextAttack changes it at the next start.
    if (attackType == EAttackType::Miniguns)
        PutMinigunsAway();
    else if (attackType == EAttackType::Patern)
        TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 0, false)); // he may have died before its end
    CEnemyStateWithTimer::OnStateEnd();
    // Done for every type. It matters when the state ends between the drawing of the rays and
    // their shots.
    ClearRays();
}

// --- Rows of projectiles ---------------------------------------------------------------------------------------------

void CEnemyStateBossRobosaurus::UpdatePatern() {
    if (!attackAction)
        return;
    // All rows are handed over in this one call, and their delays spread them out afterwards.
    if (!fired && stateTime > FIRE_PATERN_PREPARE_ANIM_DURATION) {
        fired = true;
        TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 0, true));
        FirePatern();
    }
    // The duration is preparation, rows and ending added up, so this moment comes when the time
    // for the rows is over. With 1 s, 2 s and 1 s it is at 3 s of 4.
    if (!attackPaternEndAnimPlayed && stateTime > attackAction->Duration - FIRE_PATERN_END_ANIM_DURATION) {
        attackPaternEndAnimPlayed = true;
        PlayAnim("AttackPaternEnd");
        TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 0, false));
    }
    CheckEnd();
}

void CEnemyStateBossRobosaurus::FirePatern() {
    constexpr float before = 5, farAway = 100;
    Vec3 origin = owner->GetRangedShootPointPosition(0);
    for (int row = 0; row < firePatern.firePaternRows; row++) {
        // Rows are counted from one here: index 0 is the first row and therefore odd.
        bool isOdd = row % 2 == 0;
        int columns = isOdd ? firePatern.firePaternColumsOdd : firePatern.firePaternColumsEven;
        float apart = isOdd ? firePatern.firePaternColumsOddSize : firePatern.firePaternColumsEvenSize;
        // Centres the row on the shoot point. Four columns 2 apart start 3 to the left and stand
        // at -3, -1, 1 and 3. With a single column the shift is zero.
        Vec3 first = origin - Vec3{apart * static_cast<float>(columns - 1) * 0.5f, 0, before};
        for (int column = 0; column < columns; column++) {
            Vec3 start = first + Vec3{apart * static_cast<float>(column), 0, 0};
            // The shots share one origin, and it is the path that puts each in its column and
            // leads it 100 units down the room.
            Fire({.weapon = EEnemyWeapon::BossRobosaurusPatern,
                  .direction = {0, 0, 1},
                  .origin = origin,
                  .delay = firePatern.firePaternRowsDelay * static_cast<float>(row),
                  .path = {start, start - Vec3{0, 0, farAway}}});
        }
    }
}

// --- Rays -----------------------------------------------------------------------------------------------------------

void CEnemyStateBossRobosaurus::UpdateRay() {
    if (!attackAction)
        return;
    // The rays are shown first and fired later, which gives the hero time to move. An empty list
    // means they haven't been drawn yet. As FireRays empties it again, fired is what prevents a
    // second drawing.
    if (!fired && activeRays.empty() && stateTime > FIRE_RAY_FIRST_RAY_TIME)
        RedrawRays();
    if (!fired && !activeRays.empty() && stateTime > FIRE_RAY_FIRST_SHOT_TIME)
        FireRays();
    CheckEnd();
}

void CEnemyStateBossRobosaurus::RedrawRays() {
    ClearRays();
    auto* gun = owner->GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::BossRobosaurusRay);
    // Both sides share one roll, which keeps the rays symmetrical.
    auto inwards = static_cast<float>(Random::Range(5, 15));
    // In roughly a third of the cases the authored angle is added.
    float angle = Random::Range(0, 100) <= 30 ? rayFire.rayAngle : 0;
    for (int side : {1, 2}) {
        // Side 2 gets the opposite turn of side 1. With inwards at 10 and no angle they turn by
        // -10 and 10, with an angle of 40 by 30 and -30.
        float turn = side == 1 ? angle - inwards : inwards - angle;
        // Position and direction are stored, so the shots follow the lines shown even if the boss
        // has moved since.
        activeRays.push_back({RotateY(ForwardOf(side), turn), owner->GetRangedShootPointPosition(side)});
        // The line takes its bounces from the weapon that will fire, so the two agree. Without the
        // weapon it is drawn with none.
        lines.Draw(activeRays.back().startPos, activeRays.back().dir, gun ? gun->projectileBouncesCount : 0);
    }
}

void CEnemyStateBossRobosaurus::FireRays() {
    fired = true;
    // Shot i leaves both sides at the same time.
    for (int i = 0; i < rayFire.projectilesCount; i++)
        for (const CActiveRay& ray : activeRays)
            Fire({.weapon = EEnemyWeapon::BossRobosaurusRay,
                  .direction = ray.dir,
                  .origin = ray.startPos,
                  .delay = rayFire.delayBetweenShoots * static_cast<float>(i),
                  .sound = AiSounds::volley});
    // The lines go as soon as the shots are handed over, although later ones may still be waiting
    // for their delay.
    ClearRays();
}

void CEnemyStateBossRobosaurus::ClearRays() {
    lines.Clear();
    activeRays.clear();
}

// --- Miniguns -------------------------------------------------------------------------------------------------------

void CEnemyStateBossRobosaurus::StartMiniguns() {
    TriggerAction(CAgentActionPlayAnimAtIndex::Get(owner.Get(), 0, "PrepareMinigun", 0, 0));
    PlayAnim("MinigunStart");
    // fireRate is the time between two shots, not shots per second. At 0.2 the first comes after
    // 1.2 s, leaving a second for the guns to come out.
    nextMinigunFireTime = stateTime + minigunsAttack.fireRate + minigunsDelay;
}

void CEnemyStateBossRobosaurus::UpdateMiniguns() {
    if (stateTime >= nextMinigunFireTime) {
        FireMiniguns();
        // Counts from now rather than from the planned time, so a long frame delays the next shot
        // instead of causing several at once.
        nextMinigunFireTime = stateTime + minigunsAttack.fireRate;
    }
    if (stateTime >= minigunsAttack.stateDuration)
        GoToState(EEnemyStateId::Idle);
}

void CEnemyStateBossRobosaurus::PutMinigunsAway() {
    // The guns close in any case, but a dead boss doesn't get the body animation, which would play
    // over its death.
    TriggerAction(CAgentActionPlayAnimAtIndex::Get(owner.Get(), 0, "CloseMinigun", 0, 0));
    if (!owner->IsDead())
        PlayAnim("MinigunEnd");
}

void CEnemyStateBossRobosaurus::FireMiniguns() {
    for (int gun : {5, 6})
        Fire({.weapon = EEnemyWeapon::BossRobosaurusMinigun,
              .direction = gun == 5 ? CUtils::HorizontalVec3(ForwardOf(gun)) : ForwardOf(gun),
              .origin = owner->GetRangedShootPointPosition(gun),
              .sound = AiSounds::heavyAttack,
              .shootPoint = gun,
              .muzzle = true});
}

// --- Thorns ---------------------------------------------------------------------------------------------------------

void CEnemyStateBossRobosaurus::UpdateSpikes() {
    if (!attackAction)
        return;
    // The thorns leave once, 2 s into an animation that then runs to its end.
    if (!fired && stateTime > thornsFireTime) {
        fired = true;
        FireSpikes();
    }
    CheckEnd();
}

void CEnemyStateBossRobosaurus::FireSpikes() {
    // Between 40 and 65 degrees, used in about a third of the volleys. Otherwise the thorns go
    // straight ahead.
    auto wide = static_cast<float>(40 + Random::Range(0, 25));
    float offset = Random::Range(0, 100) <= 30 ? wide : 0;
    for (int side : {3, 4})
        Fire({.weapon = EEnemyWeapon::BossRobosaurusSpikes,
              .direction = RotateY(ForwardOf(side), side == 3 ? offset : -offset),
              .origin = owner->GetRangedShootPointPosition(side),
              .shootPoint = side});
}

void CEnemyStateBossRobosaurus::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    // One weapon for each type of attack. A new attack with its own weapon has to be added here
    // too.
    weapons.insert(weapons.end(), {EEnemyWeapon::BossRobosaurusPatern, EEnemyWeapon::BossRobosaurusRay,
                                   EEnemyWeapon::BossRobosaurusMinigun, EEnemyWeapon::BossRobosaurusSpikes});
}
