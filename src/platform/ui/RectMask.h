#pragma once
#include "platform/scene/Component.h"

// Hides what lies outside its rectangle, and keeps pointers from it.
class RectMask final : public Component {
    DESCRIBED(RectMask)

protected:
    void OnEnable() override;
    void OnDisable() override;
};
