/*
 * Raises the holster, makes timed attacks on the player, lowers the holster and goes to Move. The
 * schedule is kept in state time: nextAttackTime and nextFireTime drive the attacks, and once
 * statEndTime is set the updates only wait for it. DoAttack starts the animation and the turn, and
 * DoFire sends the shots later.
 */
#include "ai/bosses/CEnemyStateBossCutterPlagueRangedAttack.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "battle/Battle.h"
#include "data/CResources.h"
#include "data/records/CConfigEnemyWeaponBase.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateBossCutterPlagueRangedAttack, CEnemyStateWithTimer)
    FIELDS(attacksCount, prepareAnimDuration, rangedFireAnimDuration, rangedFireDelay, weapon)
END

void CEnemyStateBossCutterPlagueRangedAttack::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    attacksDoneCount = 0;
    statEndTime.reset();
    PlayAnim("HolsterUp");
    nextAttackTime = prepareAnimDuration;
    nextFireTime = prepareAnimDuration + rangedFireDelay;
}

void CEnemyStateBossCutterPlagueRangedAttack::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (statEndTime) {
        if (stateTime > *statEndTime)
            GoToState(EEnemyStateId::Move);
        return;
    }
    if (stateTime > nextAttackTime && !attack)
        DoAttack();
    if (attack)
        UpdateVolley();
}

void CEnemyStateBossCutterPlagueRangedAttack::UpdateVolley() {
    // Checked before the next attack, so a long frame that passes both times still fires before
    // `fired` is cleared.
    if (!fired && stateTime >= nextFireTime) {
        fired = true;
        DoFire();
    }
    if (stateTime < nextAttackTime)
        return;
    if (attacksDoneCount > attacksCount) {
        PlayAnim("HolsterDown");
        statEndTime = stateTime + prepareAnimDuration;
        return;
    }
    fired = false;
    // Counted from now, not from the planned time, so a late frame doesn't shorten the next
    // attack.
    nextAttackTime = stateTime + rangedFireAnimDuration;
    nextFireTime = stateTime + rangedFireDelay;
    DoAttack();
}

void CEnemyStateBossCutterPlagueRangedAttack::DoAttack() {
    attacksDoneCount++;
    Vec3 hero = Player().Position();
    StartAction(CAgentActionRootMotionAttackAi::Get(owner.Get(), FIRE_RANGED_ANIM_NAME, rangedFireAnimDuration, hero, 1,
                                                    rangedFireDelay));
    LookAt(hero, rangedFireDelay * 0.8f);
}

void CEnemyStateBossCutterPlagueRangedAttack::DoFire() {
    const CConfigEnemyWeaponBase* gun = CResources::GetEnemyWeaponConfig(weapon);
    // One offset serves all three shots, so the fan keeps its shape. It moves the target, not the
    // angle: 1 unit sideways turns the aim about 6 degrees at 10 units and 11 at 5.
    Vec3 beside = Random::InDisc() * (gun ? gun->fireSpread : 0);
    Vec3 origin = owner->GetRangedShootPointPosition(0), hero = Player().CenterPoint();
    Vec3 aim = Normalized(CUtils::HorizontalVec3(hero + beside - origin));
    // Only the middle shot is given a sound, or three would play at once.
    for (float angle : {0.0f, -7.0f, 7.0f})
        Fire({.weapon = weapon,
              .direction = RotateY(aim, angle),
              .origin = origin,
              .hiddenDistance = 5,
              .sound = angle == 0 ? AiSounds::spines : 0,
              .muzzle = true});
}

void CEnemyStateBossCutterPlagueRangedAttack::OnStateEnd() {
    CEnemyStateWithTimer::OnStateEnd();
    if (CAgent* hero = CurrentBattle::Hero(); hero && hero->IsDead()) // null while the scene changes
        PlayAnim("HolsterDown");
}
