/*
 * Adds a random deadline to the chase. Until then the base class decides when to attack;
 * afterwards a die roll picks the next state and the base update no longer runs. Sparks and sounds
 * accompany the run if they are authored.
 */
#include "ai/states/CEnemyStateChasePlayerBossPlague.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "ai/CAgentAi.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateChasePlayerBossPlague, CEnemyStateChasePlayer)
    FIELDS(setChargeAnim, startStateSound, endStateSound)
END

void CEnemyStateChasePlayerBossPlague::OnStateStart() {
    CEnemyStateChasePlayer::OnStateStart();
    goNextStateTime = Random::Range(2.0f, 3.0f);
    if (!setChargeAnim || !isStateActive) // the hero was near enough, so the state has already ended
        return;
    PlayAnim("Charge");
    if (startStateSound != 0)
        PlaySound(startStateSound);
    PlaySparksParticle(true);
}

void CEnemyStateChasePlayerBossPlague::OnStateUpdate(int frame) {
    if (stateTime <= goNextStateTime)
        return CEnemyStateChasePlayer::OnStateUpdate(frame);
    float roll = Random::Value();
    // About a third each: a roll of 0.2 gives SpecialAttack, 0.5 RangedAttack and 0.9 ChasePlayer.
    GoToState(roll < 0.33f   ? EEnemyStateId::SpecialAttack
              : roll < 0.66f ? EEnemyStateId::RangedAttack
                             : EEnemyStateId::ChasePlayer);
}

void CEnemyStateChasePlayerBossPlague::OnStateEnd() {
    CEnemyStateChasePlayer::OnStateEnd();
    // Also runs when the base start has ended the state at once and the sparks were never switched
    // on. The end sound doesn't depend on setChargeAnim.
    if (setChargeAnim)
        PlaySparksParticle(false);
    if (endStateSound != 0)
        PlaySound(endStateSound);
}

void CEnemyStateChasePlayerBossPlague::AddNextStates(std::vector<EEnemyStateId>& next) const {
    CEnemyStateChasePlayer::AddNextStates(next);
    next.insert(next.end(), {EEnemyStateId::SpecialAttack, EEnemyStateId::RangedAttack, EEnemyStateId::ChasePlayer});
}

void CEnemyStateChasePlayerBossPlague::PlaySparksParticle(bool state) {
    TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 0, state));
}
