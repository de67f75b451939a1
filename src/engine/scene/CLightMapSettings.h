#pragma once
#include "platform/scene/Component.h"

// Lifts its object away from others while the lighting of a scene is baked, and puts it back afterwards.
class CLightMapSettings final : public Component {
    DESCRIBED(CLightMapSettings)

public:
    void SetState(int yCounter);
    void Revert();

private:
    // authored
    float yValue = 0;
    bool automaticSetYValue = true;

    std::optional<float> prevPositionY;
    std::optional<bool> prevActive;
};
