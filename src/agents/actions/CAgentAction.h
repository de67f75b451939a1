#pragma once
#include "agents/actions/EAgentActionType.h"
#include "platform/core/Describe.h"
#include "platform/maths/Maths.h"
#include <string>

class CAgent;

// Something that happens to a fighter: a step, a shot, his death. Taken from the pool of its class, added to his
// CAgentActionHandler, and ended exactly once:
//
//     auto* dive = CAgentActionJumpAi::Get(agent, target, start, speed);
//     agent->AgentActionHandler.Add(dive);
//     ...
//     dive->SetSuccess(); // from here on it may belong to somebody else
//
// Actions are never freed, so a plain pointer to a running one is good until its end event.
class CAgentAction {
public:
    INNER_ENUM(EAgentActionState, uint8_t, Active, Success, Failed)

    CAgentAction() = default;
    CAgentAction(const CAgentAction&) = delete;
    CAgentAction& operator=(const CAgentAction&) = delete;
    virtual ~CAgentAction() = default;

    virtual EAgentActionType ActionType() const = 0;
    // Whether several run side by side; else a new one ends the one before.
    virtual bool CanHaveMultipleInstances() const { return false; }
    std::string ToText() const;
    // As its own class; null when it is another.
    template <class T> T* As() { return ActionType() == T::type ? static_cast<T*>(this) : nullptr; }

    bool IsActive() const { return status == EAgentActionState::Active; }
    bool IsSuccess() const { return status == EAgentActionState::Success; }
    EAgentActionState Status() const { return status; }
    CAgent* Owner() const { return owner.Get(); }

    void SetSuccess() { End(EAgentActionState::Success); }
    void SetFailed() { End(EAgentActionState::Failed); }

protected:
    virtual void Reset();
    virtual void ReturnToFactory() = 0;

private:
    friend class CAgentActionHandler;
    template <class> friend class CAgentActionFactory;
    void Begin(CAgent* newOwner);
    void End(EAgentActionState how);

    EAgentActionState status = EAgentActionState::Success;
    Ref<CAgent> owner;
    uint64_t use = 0;             // which of all additions this is
    CAgentAction* next = nullptr; // in its pool
};
