/*
 * Connects a fighter's action events with his animator and turns clip events into footprints and
 * step sounds. Init stores the owner and subscribes to his actions; without it no action arrives
 * and no step sound plays.
 */
#include "agents/animation/CAnimatorControllerBase.h"
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionSetAnimBoolValue.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/view/CTopdownRender.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Animator.h"
#include "platform/scene/Transform.h"
#include "services/CSoundEngine.h"

DESCRIBE(CAnimatorControllerBase, CExtendedBehaviour)
    FIELDS(anim, leftFeetPos, rightFeetPos)
    ATTRIBUTES(NEEDED(anim))
    HANDLERS(anim_DoFootstep, anim_DoFootstepSound)
END

constexpr uint32_t footstepSound = 3933786670;

void CAnimatorControllerBase::Init(CAgent* agent) {
    owner = agent;
    agent->AgentActionHandler.OnAgentAction.Add(Bind<&CAnimatorControllerBase::AgentActionHandlerOnAgentAction>(this));
}

void CAnimatorControllerBase::AgentActionHandlerOnAgentAction(CAgentAction& action) {
    // The end of an action changes nothing here, so IsDead stays set after the death action is
    // over. The hero's controller clears it when he is revived.
    if (!action.IsActive())
        return;
    if (auto* value = action.As<CAgentActionSetAnimBoolValue>())
        anim->SetBool(value->AnimHash, value->Value);
    else if (action.ActionType() == EAgentActionType::Die)
        anim->SetBool(isDeadHash, true);
}

// Reverses the sense of rotation: 90 becomes 270. The clamp keeps angles outside 0 to 360 at the
// ends, so -90 gives 360.
float CAnimatorControllerBase::GetClockwiseRotation(float angle) { return 360 * (1 - Clamp01(angle / 360)); }

void CAnimatorControllerBase::anim_DoFootstep(int isLeftFeet) {
    Transform* foot = (isLeftFeet == 1 ? leftFeetPos : rightFeetPos).Get();
    auto* game = CGameController::IsNull() ? nullptr : &Game();
    // The left foot is needed even for a right step, because the heading is read from it.
    if (!IsMoving() || !foot || !leftFeetPos || !game || !game->TopDownRenderer)
        return;
    float heading = GetClockwiseRotation(leftFeetPos->Euler().y); // both feet point in the walking direction
    game->TopDownRenderer->AddFootstep(foot->Position(), Euler(0, 0, heading));
}

void CAnimatorControllerBase::anim_DoFootstepSound(int) {
    if (owner)
        CSoundEngine::PlaySound(footstepSound, &owner->GetObject());
}
