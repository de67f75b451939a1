#pragma once
#include "platform/scene/Component.h"

// Hides what lies outside the shape of the graphic on its object, and keeps pointers from it.
class Mask final : public Component {
    DESCRIBED(Mask)

public:
    bool ShowsShape() const { return showsShape; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    // authored
    bool showsShape = true;
};
