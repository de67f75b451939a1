/*
 * Data for one animation on one of several indexed animators. It reuses the name, fade and speed
 * fields of the plain play action and adds an index and a start time. Get leaves Layer alone, so
 * it keeps its default of 0.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "agents/actions/CAgentActionPlayAnim.h"

// One of several heads plays an animation of its own, always on layer 0.
class CAgentActionPlayAnimAtIndex final
    : public CPooledAgentAction<CAgentActionPlayAnimAtIndex, EAgentActionType::PlayAnimAtIndex, CAgentActionPlayAnim> {
public:
    static CAgentActionPlayAnimAtIndex* Get(CAgent* owner, int index, std::string_view animName, float crossfadeTime,
                                            float normalizedTime) {
        CAgentActionPlayAnimAtIndex* action = Take(owner);
        action->Index = index;
        action->AnimName = animName;
        action->CrossfadeTime = crossfadeTime;
        action->NormalizedTime = normalizedTime;
        // A reused action could still name the speed parameter of its last animation, so both
        // speed fields are cleared.
        action->AnimSpeedModificatorHash = std::nullopt;
        action->SpeedOfModificatedProperty = 0;
        return action;
    }

    int Index = 0;
    float NormalizedTime = 0;
};
