#pragma once
#include "platform/scene/Component.h"

// Moves the water with the camera, so that its edge is never visible.
class CSnapWaterToCameraRoot final : public Component {
    DESCRIBED(CSnapWaterToCameraRoot)

protected:
    void OnStart() override;
};
