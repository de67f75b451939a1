/*
 * Carries the id of one sound, which Get overwrites so that a reused action does not repeat an
 * earlier one.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

// Plays a sound at the body.
class CAgentActionPlaySound final : public CPooledAgentAction<CAgentActionPlaySound, EAgentActionType::PlaySound> {
public:
    static CAgentActionPlaySound* Get(CAgent* owner, uint32_t soundId) {
        CAgentActionPlaySound* action = Take(owner);
        action->SoundId = soundId;
        return action;
    }

    uint32_t SoundId = 0;
};
