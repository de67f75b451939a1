#pragma once
#include "agents/actions/CAgentActionFactory.h"

// The fighter is moved immediately. Every spawn begins with this action.
class CAgentActionTeleport final : public CPooledAgentAction<CAgentActionTeleport, EAgentActionType::Teleport> {
public:
    static CAgentActionTeleport* Get(CAgent* owner, Vec3 position, Quat rotation) {
        CAgentActionTeleport* action = Take(owner);
        action->Positiion = position;
        action->Rotation = rotation;
        return action;
    }

    Vec3 Positiion;
    Quat Rotation;
};
