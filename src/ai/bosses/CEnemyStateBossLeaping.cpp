/*
 * Gives leaping bosses their shared turning and leap. A derived state calls UpdateJump in each
 * update of the leap, which starts the jump once, plays the landing once and then goes to Idle.
 */
#include "ai/bosses/CEnemyStateBossLeaping.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "ai/CAgentAi.h"

DESCRIBE(CEnemyStateBossLeaping, CEnemyStateWithTimer)
END

constexpr float leapSpeed = 28;

void CEnemyStateBossLeaping::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    fired = jumpEndPlayed = false;
}

void CEnemyStateBossLeaping::TurnToPlayer() {
    Vec3 hero = Player().Position();
    // The target lies far behind the hero on the same line: from 0 with the hero at 4, it is 4 + 4
    // * 50 = 204.
    LookAt(hero + (hero - owner->Position()) * 50, 0.3f);
}

void CEnemyStateBossLeaping::FollowPlayer() {
    if (lookAt)
        lookAt->UpdateTargetPos(Player().Position());
}

void CEnemyStateBossLeaping::UpdateJump(uint32_t landingSound) {
    if (!fired && stateTime >= JUMP_START_TIME) {
        fired = true;
        StartAction(CAgentActionJumpAi::Get(owner.Get(), Player().Position(), owner->Position(), leapSpeed));
    }
    if (!jump)
        return;
    bool hasLanded = jump->DistanceTraveled;
    // The end animation starts within 2 units of the target, before touchdown; hasLanded covers a
    // jump that skips that range.
    if (!jumpEndPlayed && (hasLanded || Distance(owner->Position(), jump->TargetPos) < 2)) {
        jumpEndPlayed = true;
        PlayAnim("JumpEnd");
        TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 0, true));
        PlaySound(landingSound);
    }
    if (hasLanded) {
        GoToState(EEnemyStateId::Idle);
        DoPlayerDameraShake();
    }
}
