#include "agents/animation/CAnimatorControllerBase.h"
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionSetAnimBoolValue.h"
#include "platform/animation/Animator.h"
#include "platform/scene/Transform.h"

DESCRIBE(CAnimatorControllerBase, CExtendedBehaviour)
    FIELDS(anim, leftFeetPos, rightFeetPos)
END

void CAnimatorControllerBase::Init(CAgent* agent) {
    owner = agent;
    agent->AgentActionHandler.OnAgentAction.Add(Bind<&CAnimatorControllerBase::AgentActionHandlerOnAgentAction>(this));
}

void CAnimatorControllerBase::AgentActionHandlerOnAgentAction(CAgentAction& action) {
    if (!action.IsActive() || !anim)
        return;
    if (auto* value = action.As<CAgentActionSetAnimBoolValue>())
        anim->SetBool(value->AnimHash, value->Value);
    else if (action.ActionType() == EAgentActionType::Die)
        anim->SetBool(isDeadHash, true);
}
