/*
 * Moves an action through its life: Begin makes it active for an owner, End settles its result and
 * passes it to the owner's handler, which tells the listeners and returns it to the pool.
 */
#include "agents/actions/CAgentAction.h"
#include "agents/CAgent.h"
#include "platform/text/Format.h"

std::string CAgentAction::ToText() const { return Format("{0} {1}", ActionType(), status); }

// The status stays Success or Failed, so a free action never looks active.
void CAgentAction::Reset() { owner = nullptr; }

void CAgentAction::Begin(CAgent* newOwner) {
    status = EAgentActionState::Active;
    owner = newOwner;
    // CAgentActionHandler::Add gives the real number. Zero also marks a reused action as different
    // from its last use.
    use = 0;
}

void CAgentAction::End(EAgentActionState how) {
    Require(IsActive(), "An action was ended twice");
    // Set before the handler runs, because listeners tell an end from a start by IsActive.
    status = how;
    if (owner)
        owner->AgentActionHandler.RemoveAction(*this);
    else
        ReturnToFactory(); // the fighter and its listeners no longer exist
}
