#pragma once
#include "agents/actions/CAgentAction.h"
#include <array>

// The running actions of one fighter, and their listeners.
class CAgentActionHandler {
public:
    // Starts an action. Running ones of its type end as failed first, unless the type allows several at once. True if
    // the new action still runs after all listeners were called.
    bool Add(CAgentAction* action);
    // For actions without a duration: a sound, a teleport.
    void AddAndFinish(CAgentAction* action);
    // Drops all listeners; running actions stay.
    void Clear() { OnAgentAction.Clear(); }

    // Called when an action starts (IsActive) and when it ends (not IsActive), in the order of subscription. Its fields
    // are valid both times.
    Listeners<CAgentAction&> OnAgentAction;

private:
    friend class CAgentAction;
    void RemoveAction(CAgentAction& action);

    static constexpr size_t typeCount = static_cast<size_t>(EAgentActionType::FireSamuraiStorm) + 1;
    std::array<std::vector<CAgentAction*>, typeCount> activeActionsDb; // oldest first
};
