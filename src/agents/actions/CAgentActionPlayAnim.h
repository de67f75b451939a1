#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include <optional>
#include <string>

// The body plays one of its animations.
class CAgentActionPlayAnim : public CPooledAgentAction<CAgentActionPlayAnim, EAgentActionType::PlayAnim> {
public:
    static CAgentActionPlayAnim* Get(CAgent* owner, std::string_view animName, float crossfadeTime, int layer) {
        CAgentActionPlayAnim* action = Take(owner);
        action->AnimName = animName;
        action->CrossfadeTime = crossfadeTime;
        action->Layer = layer;
        action->AnimSpeedModificatorHash = std::nullopt;
        action->SpeedOfModificatedProperty = 0;
        return action;
    }

    std::string AnimName;
    std::optional<int> AnimSpeedModificatorHash; // a parameter of the animator that sets the speed
    float SpeedOfModificatedProperty = 0;
    float CrossfadeTime = 0;
    int Layer = 0;
};
