#pragma once
#include "agents/actions/CAgentAction.h"
#include <deque>

// The pool of one action class. Reuses the oldest free action first and never frees any.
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

// Base of the action classes: adds the type and the return to the pool.
template <class T, EAgentActionType actionType, class Base = CAgentAction> class CPooledAgentAction : public Base {
public:
    static constexpr EAgentActionType type = actionType;
    EAgentActionType ActionType() const override { return actionType; }

protected:
    static T* Take(CAgent* owner) { return CAgentActionFactory<T>::Get(owner); }
    void ReturnToFactory() override { CAgentActionFactory<T>::Return(*this); }
};
