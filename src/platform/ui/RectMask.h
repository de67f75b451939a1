#pragma once
#include "platform/scene/Component.h"

// Clips everything below it to its rectangle, for drawing and for pointers.
class RectMask final : public Component {
    DESCRIBED(RectMask)

protected:
    void OnEnable() override;
    void OnDisable() override;
};
