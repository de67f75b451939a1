#pragma once
#include "agents/CAgentCollider.h"

class CAgentAction;

// The hero's collider. A dead hero collides with nothing.
class CPlayerCollider final : public CAgentCollider {
    DESCRIBED(CPlayerCollider)

public:
    void Init(CAgent* newOwner) override;

private:
    void OnAgentAction(CAgentAction& action);
};
