#pragma once
#include "agents/actions/CAgentAction.h"
#include "ai/CAiStateBase.h"

class CRunningActionBase {
public:
    CRunningActionBase(const CRunningActionBase&) = delete;
    CRunningActionBase& operator=(const CRunningActionBase&) = delete;
    void End() {
        if (CAgentAction* running = action)
            running->SetSuccess();
        action = nullptr;
    }

protected:
    friend class CAiStateBase;
    CRunningActionBase(CAiStateBase& state, EAgentActionType type) : type(type) {
        state.runningActions.push_back(this);
    }

    const EAgentActionType type;
    CAgentAction* action = nullptr;
};

// A member of a state: the newest action of type T that started while the state runs; empty after the action has ended.
// The end of the state also ends the action. Several members end in order of declaration.
//
//     CRunningAction<CAgentActionIdleAi> idle{*this};
//     ...
//     if (idle && idle->Duration <= stateTime)
template <class T> class CRunningAction : public CRunningActionBase {
public:
    explicit CRunningAction(CAiStateBase& state) : CRunningActionBase(state, T::type) {}
    explicit operator bool() const { return action; }
    T* operator->() const { return static_cast<T*>(action); }
};
