#pragma once
#include "platform/scene/Component.h"

// Clips everything below it to the shape of the graphic on its object, for drawing and for pointers.
class Mask final : public Component {
    DESCRIBED(Mask)

protected:
    void OnEnable() override;
    void OnDisable() override;
};
