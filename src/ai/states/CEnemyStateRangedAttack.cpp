/*
 * Runs one attack on a timer: the start aims and launches the animation, and the update fires once
 * at attackTime and ends the attack when the action's duration is over. FireAll asks GetFireTarget
 * for the aim of each projectile and passes it to SendFireAction, which fills in a shot and fires
 * it. The number of attacks done lives in the owner's blackboard, because each repeat enters the
 * state anew.
 */
#include "ai/states/CEnemyStateRangedAttack.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "data/CResources.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateRangedAttack, CEnemyStateWithTimer)
    FIELDS(useProjectilePrediction, animName, animDuration, attackTime, animSpeedMod, weapon, projectilesCount,
           attacksInRow, delayBetweenShots, distanceToShowProjectile, nextState)
END

void CEnemyStateRangedAttack::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    if (std::optional<SAim> aim = GetFireTarget(0))
        StartAttack(*aim);
    LookAt(Player().Position(), attackTime);
    attacked = false;
}

void CEnemyStateRangedAttack::StartAttack(const SAim& aim) {
    StartAction(CAgentActionRootMotionAttackAi::Get(owner.Get(), animName, animDuration, owner->Position() + aim.dir,
                                                    animSpeedMod, attackTime));
}

void CEnemyStateRangedAttack::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (!attack)
        return;
    // Firing is tested before the end, so a long frame can't swallow the shot: with attackTime 0.3
    // and duration 0.5, a jump from 0.2 to 0.6 fires and then ends the attack.
    if (!attacked && attackTime <= stateTime) {
        attacked = true;
        FireAll();
    }
    if (attack->Duration <= stateTime)
        EndAttack();
}

void CEnemyStateRangedAttack::EndAttack() {
    int& done = owner->BlackBoard.attacksInRowDone;
    // With attacksInRow 3, the counts 1 and 2 enter this state again; 3 moves on to nextState and
    // sets the count back to 0.
    if (++done < attacksInRow)
        return GoToState(EEnemyStateId::RangedAttack);
    GoToState(nextState);
    done = 0;
}

void CEnemyStateRangedAttack::FireAll() {
    // Taken once, so the whole volley shares one origin even though the body is told to turn
    // inside the loop.
    Vec3 origin = owner->GetRangedShootPointPosition(0);
    for (int id = 0; id < ProjectilesCount(); id++) {
        std::optional<SAim> aim = GetFireTarget(id);
        if (!aim) {
            // The loop goes on after a missing aim, so later projectiles that do have one are
            // still fired.
            GoToState(nextState);
            continue;
        }
        // Comes before the prediction, so the body turns towards the hero's present place and not
        // the predicted one.
        LookAt(owner->Position() + aim->dir, 0.3f);
        if (useProjectilePrediction) {
            auto* gun = owner->GetWeapon<CConfigEnemyWeapon>(weapon);
            Aiming::PredictiveAim(origin, gun ? gun->projectileSpeed : 0, aim->targetPos, Player().Velocity(),
                                  aim->dir);
        }
        // Only projectile 0 carries the sound and the muzzle flash, so a volley has them once.
        SendFireAction(id, origin, *aim, id == 0 ? GetSoundId() : 0, 0, id == 0);
    }
}

uint32_t CEnemyStateRangedAttack::GetSoundId() const { return AiSounds::attack; }

float CEnemyStateRangedAttack::GetDelayBetweenShoots(int projectileId) const {
    // The volley is sent in a single frame and spread out by these delays: 0, 0.05 and 0.1 seconds
    // for three projectiles at the default setting.
    return delayBetweenShots * static_cast<float>(projectileId);
}

// Ignores the index, so each projectile gets its own aim at the hero's center within the weapon's
// spread. OnStateStart calls it too, before any shot is due.
std::optional<Aiming::SAim> CEnemyStateRangedAttack::GetFireTarget(int) {
    const CConfigEnemyWeaponBase* gun = CResources::GetEnemyWeaponConfig(weapon);
    Require(gun, "Unknown weapon");
    return Aiming::At(owner->GetRangedShootPointPosition(0), Player().CenterPoint(), gun->fireSpread);
}

SAiShot CEnemyStateRangedAttack::Shot(Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId,
                                      bool playMuzzle) const {
    return {.weapon = weapon,
            .direction = aim.dir,
            .origin = origin,
            .target = aim.targetPos,
            .hiddenDistance = distanceToShowProjectile,
            .sound = soundId,
            .shootPoint = shootPosId,
            .muzzle = playMuzzle};
}

void CEnemyStateRangedAttack::SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId,
                                             bool playMuzzle) {
    SAiShot shot = Shot(origin, aim, soundId, shootPosId, playMuzzle);
    shot.delay = GetDelayBetweenShoots(order);
    // The projectile can outlive this state, so the callback holds a Ref and tests it before the
    // call.
    shot.onDestroy = [state = Ref<CEnemyStateRangedAttack>(this)](IProjectile& projectile) {
        if (state)
            state->OnProjectileDestroy(projectile);
    };
    Fire(shot);
}

void CEnemyStateRangedAttack::AddNextStates(std::vector<EEnemyStateId>& next) const {
    next.push_back(nextState);
    // A single attack never repeats, since EndAttack's first count of 1 is already not below 1.
    if (attacksInRow > 1)
        next.push_back(EEnemyStateId::RangedAttack);
}

void CEnemyStateRangedAttack::OnBuild(const CAgentAi&, const CConfigAi& config, BuildContext& context) const {
    CheckAttackTime(attackTime, animDuration, config, context);
}
