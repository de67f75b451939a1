/*
 * Carries a direction and a flash type to the hero's animation controller, which plays the flash
 * from its pool when the action arrives active.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "agents/actions/EMuzzleType.h"

// Muzzle flash of the hero's weapon.
class CAgentActionPlayMuzzle final : public CPooledAgentAction<CAgentActionPlayMuzzle, EAgentActionType::PlayMuzzle> {
public:
    static CAgentActionPlayMuzzle* Get(CAgent* owner, Vec3 forward, EMuzzleType muzzleType) {
        CAgentActionPlayMuzzle* action = Take(owner);
        action->Forward = forward;
        action->MuzzleType = muzzleType;
        return action;
    }

    Vec3 Forward;
    EMuzzleType MuzzleType = EMuzzleType::Standard;
};
