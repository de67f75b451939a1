/*
 * Runs a dive attack as a chain of phases: Dive, Underground, Emerge, Attack, and then the Idle
 * state. Each phase has a Start method, which calls Begin to set the phase, its length and a fresh
 * timer, and an Update method, which waits for the time to pass and starts the next one.
 * OnStateUpdate advances the timer and hands over to the current phase.
 */
#include "ai/states/CEnemyStateZombieDiver.h"
#include "agents/actions/CAgentActionFireMeleeAi.h"
#include "agents/actions/CAgentActionTeleport.h"
#include "ai/AiSounds.h"
#include "ai/CAgentEnemyDiver.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigAi.h"
#include "engine/CUtils.h"
#include "platform/content/BuildContext.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include <utility>

DESCRIBE(CEnemyStateZombieDiver, CEnemyStateWithTimer)
    FIELDS(damageRadius, emergeDistance)
END

CAgentEnemyDiver& CEnemyStateZombieDiver::Diver() const {
    auto* diver = dynamic_cast<CAgentEnemyDiver*>(owner.Get());
    // OnBuild reports a template with the wrong body beforehand; this check stops the state if one
    // is used all the same.
    Require(diver, "Only a CAgentEnemyDiver can dive");
    return *diver;
}

void CEnemyStateZombieDiver::Begin(EDiverState next, float duration) {
    state = next;
    stateDuration = duration;
    // From here stateTime counts within the phase, not the whole state. Time beyond the last phase
    // is dropped: a dive that ends at 1.03 s starts the next phase at 0, not at 0.03.
    stateTime = 0;
}

void CEnemyStateZombieDiver::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    StartDive();
}

// If the state is interrupted underground, emerge first.
void CEnemyStateZombieDiver::OnStateEnd() {
    // After a full run the phase is Attack, and StartEmerge has already called OnEnemyEmerge, so
    // it isn't called twice. The exchange also makes a second end harmless.
    if (std::exchange(state, EDiverState::None) == EDiverState::Underground)
        Diver().OnEnemyEmerge();
    CEnemyStateWithTimer::OnStateEnd();
}

void CEnemyStateZombieDiver::OnStateUpdate(int frame) {
    UpdateTime(frame);
    switch (state) {
    case EDiverState::Dive:
        return UpdateDive();
    case EDiverState::Underground:
        return UpdateUnderground();
    case EDiverState::Emerge:
        return UpdateEmerge();
    case EDiverState::Attack:
        return UpdateAttack();
    // None belongs to a state that isn't running, so an update in it ends in the same exception as
    // an unknown value.
    case EDiverState::None:
        break;
    }
    throw OutOfRange("state", "Unknown state of the diver");
}

void CEnemyStateZombieDiver::StartDive() {
    Begin(EDiverState::Dive, DIVE_DURATION);
    PlayAnim("Dive");
    Diver().PlayDigParticleSystem();
}
void CEnemyStateZombieDiver::UpdateDive() {
    if (stateTime > stateDuration)
        StartUnderground();
}

void CEnemyStateZombieDiver::StartUnderground() {
    Begin(EDiverState::Underground, UNDERGROUND_DURATION);
    teleported = false;
    // Called when the dive animation has had its time, not when the digging starts.
    Diver().OnEnemyDive();
}
void CEnemyStateZombieDiver::UpdateUnderground() {
    // The move comes at 2.2 of 2.7 s, which leaves about half a second for the cracks to show
    // before the diver emerges. It is tested before the end of the phase, so a long frame that
    // passes both times still teleports first.
    if (!teleported && stateTime > UNDERGROUND_TELEPORT_TIME) {
        TeleportToPlayer();
        Diver().PlayCrackParticleSystem();
    }
    if (stateTime > stateDuration)
        StartEmerge();
}
void CEnemyStateZombieDiver::TeleportToPlayer() {
    teleported = true;
    // The diver comes up on the side it came from, facing the hero. With the hero at (0, 0, 0),
    // the diver at (6, 0, 8) and an emergeDistance of 2, away is (0.6, 0, 0.8) and the new place
    // is (1.2, 0, 1.6).
    Vec3 hero = Player().Position(), away = Normalized(CUtils::HorizontalVec3(owner->Position() - hero));
    TriggerAction(CAgentActionTeleport::Get(owner.Get(), CUtils::HorizontalVec3(hero + away * emergeDistance),
                                            LookRotation(-away)));
}

void CEnemyStateZombieDiver::StartEmerge() {
    Begin(EDiverState::Emerge, EMERGE_DURATION);
    Diver().OnEnemyEmerge();
    Diver().PlayDigParticleSystem();
    PlayAnim("Emerge");
}
void CEnemyStateZombieDiver::UpdateEmerge() {
    if (stateTime > stateDuration)
        StartAttack();
}

void CEnemyStateZombieDiver::StartAttack() {
    Begin(EDiverState::Attack, ATTACK_DURATION);
    attacked = false;
    PlayAnim("Attack");
}
void CEnemyStateZombieDiver::UpdateAttack() {
    // Tested before the end of the phase: if one update jumps to 0.7 s, the hit is still made
    // before the state goes to Idle.
    if (!attacked && stateTime > ATTACK_TIME)
        FireMelee();
    if (stateTime > stateDuration)
        GoToState(EEnemyStateId::Idle);
}
void CEnemyStateZombieDiver::FireMelee() {
    attacked = true;
    TriggerAction(CAgentActionFireMeleeAi::Get(owner.Get(), EEnemyWeapon::ZombieDiverGun,
                                               owner->MeleeShootPoint().Position(), AiSounds::attack, damageRadius));
}

void CEnemyStateZombieDiver::OnBuild(const CAgentAi& body, const CConfigAi& config, BuildContext& context) const {
    // Reported against the template while the content is built, before a battle can reach Diver().
    if (!dynamic_cast<const CAgentEnemyDiver*>(&body))
        context.Error(Format("{0} dives, so its template needs a CAgentEnemyDiver", config.id), &body);
}
