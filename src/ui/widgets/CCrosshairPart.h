#pragma once
#include "platform/scene/Component.h"

class CanvasGroup;
class Graphic;

// A line of a crosshair. It moves outwards, in its local right direction, when the spread grows.
class CCrosshairPart final : public Component {
    DESCRIBED(CCrosshairPart)

public:
    void Init();
    void UpdateValues(float distance, float relativePosition, const Color& color, float alpha);

private:
    // authored
    Ref<CanvasGroup> canvasGroup; // optional; receives the alpha
    Ref<Graphic> graphics;        // optional; receives the colour
    bool updatePos = true;
    bool updateScale = false;
    float scaleMod = 0;

    Vec3 defaultPosition;
    Vec3 rightDir;
};
