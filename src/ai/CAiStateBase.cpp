/*
 * Gives the states of an AI their common base: requests to the owner, shortcuts for actions, and
 * empty hooks that a state overrides as needed. Actions reported by the owner are matched by type
 * with the entries in runningActions, so a state can steer an action while it runs.
 */
#include "ai/CAiStateBase.h"
#include "agents/actions/CAgentActionCameraShake.h"
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/actions/CAgentActionPlayAnim.h"
#include "agents/actions/CAgentActionPlaySound.h"
#include "ai/CAgentAi.h"
#include "ai/CRunningAction.h"
#include "ai/Shots.h"
#include "battle/Battle.h"
#include "data/ids/EEnemyWeapon.h"

DESCRIBE(CAiStateBase, Record)
    FIELDS(stateId)
END

void CAiStateBase::Init(CAgentAi* newOwner) { owner = newOwner; }

void CAiStateBase::GoToState(EEnemyStateId state) { owner->RequestState(state); }

void CAiStateBase::OnStateUpdate(int) {}

void CAiStateBase::OnStateEnd() {
    // Cleared before the actions end, so anything that End triggers already sees an inactive
    // state.
    isStateActive = false;
    for (CRunningActionBase* running : runningActions)
        running->End();
}

void CAiStateBase::Reset() {
    // A state that isn't current, or has no owner yet, has nothing to end.
    if (owner && owner->CurrentState() == this)
        OnStateEnd();
}

void CAiStateBase::OnActionStart(CAgentAction& action) {
    for (CRunningActionBase* running : runningActions)
        if (running->type == action.ActionType())
            running->action = &action;
}

void CAiStateBase::OnActionStop(CAgentAction& action) {
    // The pointer must be dropped here, or the state would go on using a finished action.
    for (CRunningActionBase* running : runningActions)
        if (running->type == action.ActionType())
            running->action = nullptr;
}

void CAiStateBase::OnAnimEvent(int) {}
void CAiStateBase::AddNextStates(std::vector<EEnemyStateId>&) const {}
void CAiStateBase::AddWeapons(std::vector<EEnemyWeapon>&) const {}
void CAiStateBase::OnBuild(const CAgentAi&, const CConfigAi&, BuildContext&) const {}

CAgent& CAiStateBase::Player() const {
    CAgent* hero = CurrentBattle::Hero();
    Require(hero, "There is no hero to fight");
    return *hero;
}

void CAiStateBase::StartAction(CAgentAction* action) const { owner->AgentActionHandler.Add(action); }
void CAiStateBase::TriggerAction(CAgentAction* action) const { owner->AgentActionHandler.AddAndFinish(action); }

void CAiStateBase::PlaySound(uint32_t soundId) const {
    TriggerAction(CAgentActionPlaySound::Get(owner.Get(), soundId));
}
void CAiStateBase::PlayAnim(std::string_view name, float crossfadeTime) const {
    TriggerAction(CAgentActionPlayAnim::Get(owner.Get(), name, crossfadeTime, 0));
}
void CAiStateBase::LookAt(Vec3 position, float seconds) const {
    StartAction(CAgentActionLookAtAi::Get(owner.Get(), position, seconds));
}
void CAiStateBase::Follow(CRunningAction<CAgentActionLookAtAi>& lookAt, Vec3 position, float seconds) const {
    // Redirects a turn that is still running instead of adding another at each call; the duration
    // then stays as it was started.
    if (lookAt)
        lookAt->UpdateTargetPos(position);
    else
        LookAt(position, seconds);
}

void CAiStateBase::Fire(const SAiShot& shot) const { Shots::Fire(*owner, shot); }
void CAiStateBase::ShakeCamera(float duration, float speed, float magnitude) const {
    // The shake goes through the hero's action handler, not the owner's, so it needs a hero.
    Player().AgentActionHandler.AddAndFinish(CAgentActionCameraShake::Get(&Player(), duration, speed, magnitude));
}
