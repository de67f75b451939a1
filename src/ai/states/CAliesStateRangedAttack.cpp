/*
 * Lets a companion attack visible enemies again and again. StartAttack finds a target, starts the
 * attack action and turns the companion; OnStateUpdate waits for the moment of the shot, lets
 * FireAll send the projectiles, and begins the next attack when the action's duration is over. The
 * variants change what one projectile order fires or how the target is chosen. They share
 * agentTarget, which is set when an enemy is found and cleared when the state ends.
 */
#include "ai/states/CAliesStateRangedAttack.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAlies.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigItemMinion.h"
#include "platform/scene/Time.h"
#include "run/CMinionInfo.h"
#include "run/CRandom.h"

DESCRIBE(CAliesStateRangedAttack, CAiStateBase)
    FIELDS(animDuration, attackTime, projectilesCount, delayBetweenShots, showProjectileDistance, maxAttacksCount,
           checkVisibility)
END
DESCRIBE(CAliesStateRangedAttackMech, CAliesStateRangedAttack)
END
DESCRIBE(CAliesStateRangedAttackSherif, CAliesStateRangedAttack)
END
DESCRIBE(CAliesStateRangedAttackSniper, CAliesStateRangedAttack)
END

constexpr float maxDistanceToHero = 10;

const CConfigItemMinion& CAliesStateRangedAttack::Item() const {
    const CConfigItemMinion* item = CResources::GetMinionConfig(owner->AiId());
    // A companion without a config can't attack, since both the weapon and the animation length
    // come from it.
    Require(item, "This companion has no item");
    return *item;
}

void CAliesStateRangedAttack::OnStateStart() {
    CAiStateBase::OnStateStart();
    currentAttacksCount = 0;
    StartAttack();
}

void CAliesStateRangedAttack::StartAttack() {
    std::optional<Vec3> target = GetTargetFirePos();
    if (!target) {
        CEnemyManager* manager = CurrentBattle::Enemies();
        // Idle is for a battle whose enemy list is empty. If enemies remain but none can be
        // targeted, or there is no manager, the companion moves instead.
        return GoToState(manager && manager->enemies.empty() ? EEnemyStateId::Idle : EEnemyStateId::Move);
    }
    float rate = CAgentAlies::InfoOf(*owner).FireRate;
    float haste = 1 + CurrentBattle::AbilityBonus(EAbilityId::BikerLeader);
    // The rate multiplies times, so a larger value makes attacks longer: rate 2 with an
    // animDuration of 0.5 gives a duration of 1. The ability bonus enters only the fifth argument:
    // with a fireAnimDuration of 1 and a bonus of 0.25, the divisor is 2 / 1.25 * 0.5 = 0.8 and
    // the result 1.25.
    StartAction(CAgentActionRootMotionAttackAi::Get(owner.Get(), "Attack", rate * animDuration, {},
                                                    Item().fireAnimDuration / (rate / haste * animDuration),
                                                    rate * attackTime));
    LookAt(*target, attackTime);
    attacked = false;
}

void CAliesStateRangedAttack::OnStateUpdate(int) {
    if (maxAttacksCount < 0 &&
        SqrLength(Player().Position() - owner->Position()) > maxDistanceToHero * maxDistanceToHero)
        return GoToState(EEnemyStateId::Move);
    // The action can be gone before its time is up. A new attack starts then, and the lines below
    // can rely on attack being set.
    if (!attack)
        return StartAttack();
    float time = Time::SinceLevelLoad() - attack->StartTime;
    if (!attacked) {
        if (time < attackTime)
            return;
        // The target is looked up again, because the enemy may have moved, died or gone out of
        // view since the attack began.
        if (std::optional<Vec3> target = GetTargetFirePos())
            return FireAll(*target);
    } else if (time < attack->Duration)
        return;
    else if (maxAttacksCount > 0 && currentAttacksCount >= maxAttacksCount)
        return GoToState(EEnemyStateId::Move);
    // Reached when the target was lost before the shot, or when an attack is over and the limit
    // allows another. In the first case StartAttack either finds a new enemy or leaves the state.
    attack.End();
    StartAttack();
}

void CAliesStateRangedAttack::FireAll(Vec3 target) {
    LookAt(target, 0.05f);
    // Set before the shots, so that later updates wait for the end of the action instead of firing
    // again.
    attacked = true;
    // Only the first projectile asks for a muzzle effect, so a burst shows one flash unless a
    // variant decides otherwise.
    for (int order = 0; order < projectilesCount; order++)
        SendFireAction(target, order, order == 0);
    // Counts attacks, not projectiles: a burst of three adds one.
    currentAttacksCount++;
}

SAiShot CAliesStateRangedAttack::Shot(EEnemyWeapon weapon, int gun, Vec3 target, bool playMuzzle) const {
    // The origin is read when the shot is built, so a delayed projectile has the position of the
    // gun at the start of the burst.
    Vec3 origin = owner->GetRangedShootPointPosition(gun);
    return {.weapon = weapon,
            .direction = Normalized(target - origin),
            .origin = origin,
            .target = target,
            .hiddenDistance = showProjectileDistance,
            .sound = AiSounds::attack,
            .shootPoint = gun,
            .muzzle = playMuzzle};
}

void CAliesStateRangedAttack::SendFireAction(Vec3 target, int projectileOrder, bool playMuzzle) {
    SAiShot shot = Shot(Item().weapon, 0, target, playMuzzle);
    shot.delay = GetDelayBetweenShoots(projectileOrder);
    Fire(shot);
}

std::optional<Vec3> CAliesStateRangedAttack::GetTargetFirePos() {
    // If no enemy is found, agentTarget keeps its previous value, so callers must go by the
    // returned position.
    CAgentEnemy* enemy =
        CEnemyTargetSensor::GetClosestVisibleEnemy(owner->Position(), {}, owner.Get(), checkVisibility);
    if (!enemy)
        return {};
    agentTarget = enemy;
    return enemy->CenterPoint();
}

float CAliesStateRangedAttack::GetDelayBetweenShoots(int projectileId) const {
    // With the default of 0.05, three projectiles get delays of 0, 0.05 and 0.1 seconds.
    return delayBetweenShots * static_cast<float>(projectileId);
}

void CAliesStateRangedAttack::OnStateEnd() {
    CAiStateBase::OnStateEnd();
    // Without this, a sniper would return to its old target when the state starts again.
    agentTarget = nullptr;
}

void CAliesStateRangedAttack::AddNextStates(std::vector<EEnemyStateId>& next) const {
    next.insert(next.end(), {EEnemyStateId::Move, EEnemyStateId::Idle});
}

// --- Variants --------------------------------------------------------------------------------------------------------

void CAliesStateRangedAttackMech::SendFireAction(Vec3 target, int projectileOrder, bool playMuzzle) {
    constexpr float missileChance = 0.025f, between = 0.2f;
    SAiShot shot = Shot(EEnemyWeapon::MinionMechGun, 0, target, playMuzzle);
    shot.delay = GetDelayBetweenShoots(projectileOrder);
    Fire(shot);
    // Drawn for each projectile, not for each attack, so a longer burst has more chances to launch
    // missiles.
    if (CRandom::Next(ERandomType::Mission) > missileChance)
        return;
    shot.weapon = EEnemyWeapon::MinionMechCannon;
    shot.sound = AiSounds::volley;
    // Shoot points 1 and 2 are the shoulders, 0 is the gun. The first missile shares the delay of
    // the gun shot and the second comes 0.2 seconds later: after a gun delay of 0.1 they have 0.1
    // and 0.3.
    for (int shoulder : {1, 2}) {
        shot.origin = owner->GetRangedShootPointPosition(shoulder);
        shot.shootPoint = shoulder;
        Fire(shot);
        shot.delay += between;
        shot.muzzle = false;
    }
}

void CAliesStateRangedAttackMech::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), {EEnemyWeapon::MinionMechGun, EEnemyWeapon::MinionMechCannon});
}

void CAliesStateRangedAttackSherif::SendFireAction(Vec3 target, int, bool) {
    Fire(Shot(Item().weapon, 1, target, true));
    SAiShot second = Shot(Item().weapon, 0, target, true);
    second.delay = 0.2f;
    Fire(second);
}

void CAliesStateRangedAttackSniper::OnStateUpdate(int frame) {
    // Runs before the base update, which may leave the state. The companion thus keeps turning
    // with its target between shots too.
    if (agentTarget)
        Follow(lookAtAction, agentTarget->CenterPoint(), 0.2f);
    CAliesStateRangedAttack::OnStateUpdate(frame);
}

std::optional<Vec3> CAliesStateRangedAttackSniper::GetTargetFirePos() {
    // Looks for the nearest enemy only when the current one is gone or no longer a valid target,
    // so a closer enemy doesn't distract it.
    return agentTarget && CEnemyTargetSensor::IsTarget(owner->Position(), *agentTarget)
               ? std::optional(agentTarget->CenterPoint())
               : CAliesStateRangedAttack::GetTargetFirePos();
}
