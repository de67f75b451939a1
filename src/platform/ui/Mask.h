#pragma once
#include "platform/scene/Component.h"

// Clips everything below it to the shape of the graphic on its object, for drawing and for pointers.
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
