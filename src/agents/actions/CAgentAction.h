#pragma once
#include "agents/actions/EAgentActionType.h"
#include "platform/core/Describe.h"
#include "platform/maths/Maths.h"
#include <string>

class CAgent;

// Something that happens to a fighter: a move, a shot, its death. Take it from the pool of its class, add it to the
// fighter's CAgentActionHandler, and end it exactly once:
//
//     auto* dive = CAgentActionJumpAi::Get(agent, target, start, speed);
//     agent->AgentActionHandler.Add(dive);
//     ...
//     dive->SetSuccess(); // now the pool may reuse it: forget the pointer
//
// Actions are never freed, so a raw pointer to a running one stays valid until its end event.
class CAgentAction {
public:
    INNER_ENUM(EAgentActionState, uint8_t, Active, Success, Failed)

    CAgentAction() = default;
    CAgentAction(const CAgentAction&) = delete;
    CAgentAction& operator=(const CAgentAction&) = delete;
    virtual ~CAgentAction() = default;

    virtual EAgentActionType ActionType() const = 0;
    // False: a new action of this type ends the running one.
    virtual bool CanHaveMultipleInstances() const { return false; }
    std::string ToText() const;
    // Cast to T; null if it is another type.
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
    uint64_t use = 0;             // number of the last Add; differs when a pooled action is reused
    CAgentAction* next = nullptr; // next free action in the pool
};
