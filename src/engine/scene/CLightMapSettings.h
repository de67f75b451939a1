#pragma once
#include "platform/scene/Component.h"

// Lifts its object out of the way of others while the light of a scene is baked, and puts it back.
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
