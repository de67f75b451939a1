#pragma once
#include "agents/actions/CAgentAction.h"
#include <deque>

// The pool of one class of actions. What came back first goes out first; none is ever freed.
template <class T> class CAgentActionFactory {
public:
    static T* Get(CAgent* owner) {
        CAgentAction* action = oldest;
        if (action)
            oldest = action->next;
        else
            action = &all.emplace_back();
        action->Begin(owner);
        return static_cast<T*>(action);
    }
    static void Return(CAgentAction& action) {
        action.Reset();
        action.next = nullptr;
        (oldest ? latest->next : oldest) = &action;
        latest = &action;
    }

private:
    static inline std::deque<T> all;
    static inline CAgentAction *oldest = nullptr, *latest = nullptr;
};

// What a class of actions needs besides its fields and its `Get`: its type and the way back to its pool.
template <class T, EAgentActionType actionType, class Base = CAgentAction> class CPooledAgentAction : public Base {
public:
    static constexpr EAgentActionType type = actionType;
    EAgentActionType ActionType() const override { return actionType; }

protected:
    static T* Take(CAgent* owner) { return CAgentActionFactory<T>::Get(owner); }
    void ReturnToFactory() override { CAgentActionFactory<T>::Return(*this); }
};
