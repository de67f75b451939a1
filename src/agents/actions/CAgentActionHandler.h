#pragma once
#include "agents/actions/CAgentAction.h"
#include <array>

// The running actions of one fighter, and everybody who wants to hear of them.
class CAgentActionHandler {
public:
    // Begins an action; of most types a new one first ends the one before as failed. Whether it still runs after all
    // have heard of it.
    bool Add(CAgentAction* action);
    // For what is over at once: a sound, a teleport.
    void AddAndFinish(CAgentAction* action);
    // Drops all listeners; running actions stay.
    void Clear() { OnAgentAction.Clear(); }

    // Heard when an action begins (IsActive) and when it ends (no longer), in the order of adding. Its payload is whole
    // both times.
    Listeners<CAgentAction&> OnAgentAction;

private:
    friend class CAgentAction;
    void RemoveAction(CAgentAction& action);

    static constexpr size_t typeCount = static_cast<size_t>(EAgentActionType::FireSamuraiStorm) + 1;
    std::array<std::vector<CAgentAction*>, typeCount> activeActionsDb; // each in the order of adding
};
