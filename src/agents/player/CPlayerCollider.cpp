/*
 * Registers the collider at Init, unregisters it when the owner's die action begins and registers
 * it again once that action is reported as no longer active.
 */
#include "agents/player/CPlayerCollider.h"
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionDie.h"

DESCRIBE(CPlayerCollider, CAgentCollider)
END

void CPlayerCollider::Init(CAgent* newOwner) {
    CAgentCollider::Init(newOwner);
    Register();
    newOwner->AgentActionHandler.OnAgentAction.Add(Bind<&CPlayerCollider::OnAgentAction>(this));
}

void CPlayerCollider::OnAgentAction(CAgentAction& action) {
    if (action.As<CAgentActionDie>())
        action.IsActive() ? Unregister() : Register();
}
