#pragma once
#include "agents/CAgentCollider.h"

class CAgentAction;

// The hero's circle in the room. Nobody meets a dead hero.
class CPlayerCollider final : public CAgentCollider {
    DESCRIBED(CPlayerCollider)

public:
    void Init(CAgent* newOwner) override;

private:
    void OnAgentAction(CAgentAction& action);
};
