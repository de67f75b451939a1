/*
 * Starts and ends the actions of one fighter and tells the listeners about both. Add numbers an
 * action, ends older ones of its type, lists it and then calls the listeners; RemoveAction runs
 * the other way and gives it back to the pool last. Listeners may add or end actions during these
 * calls, so the order of steps matters.
 */
#include "agents/actions/CAgentActionHandler.h"
#include "agents/CAgent.h"
#include <algorithm>

bool CAgentActionHandler::Add(CAgentAction* action) {
    Require(action->IsActive() && action->Owner() && &action->Owner()->AgentActionHandler == this,
            "An action belongs to its owner's handler");
    // Shared by all fighters, so no two calls of Add give the same number.
    static uint64_t uses = 0;
    uint64_t use = action->use = ++uses;
    std::vector<CAgentAction*>& running = activeActionsDb[static_cast<size_t>(action->ActionType())];
    // End older actions only: listeners may add newer ones during this loop.
    if (!action->CanHaveMultipleInstances())
        while (!running.empty() && running.front()->use < use)
            running.front()->SetFailed();
    // Listed before the listeners are called, so that one of them can end it at once and
    // RemoveAction finds it.
    running.push_back(action);
    OnAgentAction(*action);
    // A listener may have ended the action, and the pool may have handed it out again. Say it was
    // number 8: Begin has set the number to 0, so the result is false even though the reused
    // action is active.
    return action->use == use && action->IsActive();
}

void CAgentActionHandler::AddAndFinish(CAgentAction* action) {
    // If a listener has already ended the action, the pointer may belong to a new use and must not
    // be ended here.
    if (Add(action))
        action->SetSuccess();
}

void CAgentActionHandler::RemoveAction(CAgentAction& action) {
    auto& running = activeActionsDb[static_cast<size_t>(action.ActionType())];
    auto found = std::ranges::find(running, &action);
    // An action that ends before it was listed is not found; the listeners still hear of its end.
    if (found != running.end())
        running.erase(found);
    OnAgentAction(action);
    // Comes last because it clears fields that the listeners read.
    action.ReturnToFactory();
}
