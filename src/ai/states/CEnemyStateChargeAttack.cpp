/*
 * Lets a fighter rush at the place where the hero stood when the state began. OnStateStart fixes
 * the target and plays the attack animation; OnStateUpdate starts the charge after the delay, then
 * triggers the stop animation, the melee hit and a final volley by stateTime. The flags started,
 * attacked and attackEndPlayed make each step happen once per charge, even if OnStateEnd has to
 * finish an interrupted one.
 */
#include "ai/states/CEnemyStateChargeAttack.h"
#include "agents/actions/CAgentActionFireMeleeAiInAngle.h"
#include "agents/actions/CAgentActionPlayAnim.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "data/ids/EEnemyWeapon.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateChargeAttack, CEnemyStateWithTimer)
    FIELDS(duration, delay, endAnimDuration, weapon, hitAngle, hitDistance, fireTime, targetPosOffset, maxChargeLength,
           maxChargeDistance, fireWeapon, attackDirections)
END

void CEnemyStateChargeAttack::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    Vec3 hero = Player().Position();
    auto* anim = CAgentActionPlayAnim::Get(owner.Get(), GetAttackAnimName(), 0.1f, 0);
    StartAction(anim);
    // Turns quickly even for long charges: a duration of 0.5 gives 0.1 seconds, and 1 is capped at
    // 0.15.
    LookAt(hero, std::min(duration * 0.2f, 0.15f));
    anim->SetSuccess();

    // The charge is first limited to maxChargeLength and then stops targetPosOffset short. With a
    // limit of 8 and an offset of 1, a hero 10 units away gives a charge of 7, and one at 0.5
    // gives none.
    Vec3 offset = hero - owner->Position();
    if (Length(offset) > maxChargeLength)
        offset = Normalized(offset) * maxChargeLength;
    // Never backwards.
    chargeTargetPos = owner->Position() + offset - Normalized(offset) * std::min(targetPosOffset, Length(offset));
    attacked = started = attackEndPlayed = false;
}

void CEnemyStateChargeAttack::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (lookAt && lookAt->DesiredFinishTime <= Time::SinceLevelLoad())
        lookAt.End();
    if (!started) {
        // The target isn't updated during the delay, which gives the hero time to step aside.
        if (stateTime >= delay)
            DoStart();
        return;
    }
    if (!charge)
        return;
    // In stateTime, so the delay is added. With a charge of 1, a delay of 0.3, an endAnimDuration
    // of 0.4 and a fireTime of 0.1, the stop animation comes after 0.9, the hit after 1.0 and the
    // volley after 1.4.
    float end = charge->Duration + delay;
    if (!attackEndPlayed && stateTime > end - endAnimDuration) {
        PlayAnim(GetAttackStopAnimName());
        attackEndPlayed = true;
    }
    if (weapon != EEnemyWeapon::None && stateTime > end - endAnimDuration + fireTime)
        TryAttack();
    if (stateTime > end + 0.1f) {
        FireVolley();
        GoToState(EEnemyStateId::Idle);
    }
}

void CEnemyStateChargeAttack::DoStart() {
    started = true;
    StartAction(CAgentActionChargeAi::Get(owner.Get(), chargeTargetPos, duration, maxChargeDistance));
}

void CEnemyStateChargeAttack::TryAttack() {
    // OnStateUpdate calls this repeatedly once the hit is due, and OnStateEnd calls it again.
    if (attacked)
        return;
    attacked = true;
    // A fighter stopped by a shot, a wall or another enemy attacks from where it stands.
    constexpr float lastStep = 2.2f;
    Vec3 position = Distance(owner->Position(), chargeTargetPos) < lastStep ? chargeTargetPos : owner->Position();
    TriggerAction(CAgentActionFireMeleeAiInAngle::Get(owner.Get(), weapon, position + Vec3{0, 1, 0},
                                                      owner->MeleeShootPoint().Forward(), AiSounds::attack, hitAngle,
                                                      hitDistance));
}

void CEnemyStateChargeAttack::FireVolley() {
    Vec3 origin = owner->CenterPoint();
    // The angles turn around the vertical axis, relative to the forward direction of the melee
    // shoot point. An empty list fires nothing.
    for (float angle : attackDirections) {
        Vec3 direction = RotateY(owner->MeleeShootPoint().Forward(), angle);
        Fire({.weapon = fireWeapon,
              .direction = direction,
              .origin = origin,
              .target = origin + direction,
              .sound = AiSounds::volley});
    }
}

// An interrupted charge also ends with the attack.
void CEnemyStateChargeAttack::OnStateEnd() {
    // A fighter that died during the charge neither hits nor plays the stop animation.
    if (!owner->IsDead()) {
        TryAttack();
        if (!attackEndPlayed)
            PlayAnim(GetAttackStopAnimName());
    }
    CEnemyStateWithTimer::OnStateEnd();
}

void CEnemyStateChargeAttack::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    // Both weapons are optional, so None is left out of the list.
    for (EEnemyWeapon optional : {weapon, fireWeapon})
        if (optional != EEnemyWeapon::None)
            weapons.push_back(optional);
}
