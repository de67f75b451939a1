#pragma once
#include "platform/scene/Component.h"

// Water travels with the camera, so that it never ends.
class CSnapWaterToCameraRoot final : public Component {
    DESCRIBED(CSnapWaterToCameraRoot)

protected:
    void OnStart() override;
};
