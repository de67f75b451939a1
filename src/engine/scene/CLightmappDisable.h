#pragma once
#include "platform/scene/Component.h"

// Shows or hides its object while the lighting of a scene is baked.
class CLightmappDisable final : public Component {
    DESCRIBED(CLightmappDisable)

public:
    INNER_ENUM(ELightmappState, int32_t, None = 0, Enable = 1, Disable = 2)
    void SetState(bool baking);

private:
    // authored
    std::string Notes = "Enable - Na bake se zapne. Disable - Na bake se vypne.";
    ELightmappState StateForLightmapping = ELightmappState::None;
};
