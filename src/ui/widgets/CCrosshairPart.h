#pragma once
#include "platform/scene/Component.h"

class CanvasGroup;
class Graphic;

// One line of a crosshair. It moves outwards, along its own right, while the weapon spreads.
class CCrosshairPart final : public Component {
    DESCRIBED(CCrosshairPart)

public:
    void Init();
    void UpdateValues(float distance, float relativePosition, const Color& color, float alpha);

private:
    // authored
    Ref<CanvasGroup> canvasGroup; // takes the alpha, if any
    Ref<Graphic> graphics;        // takes the colour, if any
    bool updatePos = true;
    bool updateScale = false;
    float scaleMod = 0;

    Vec3 defaultPosition;
    Vec3 rightDir;
};
