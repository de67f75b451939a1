/*
 * Places, scales and tints one piece of a crosshair relative to the position it had in Init.
 */
#include "ui/widgets/CCrosshairPart.h"
#include "platform/scene/Transform.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Graphic.h"

DESCRIBE(CCrosshairPart, Component)
    FIELDS(canvasGroup, graphics, updatePos, updateScale, scaleMod)
END

void CCrosshairPart::Init() {
    // Call this at rest: after UpdateValues, the moved position would become the new origin.
    defaultPosition = GetTransform().LocalPosition();
    rightDir = GetTransform().Right();
}

void CCrosshairPart::UpdateValues(float distance, float relativePosition, const Color& color, float alpha) {
    if (updatePos)
        GetTransform().SetLocalPosition(defaultPosition + rightDir * distance);
    if (updateScale) {
        // With scaleMod 0.1, a relative position of 5 gives 1.5.
        const float scale = 1 + scaleMod * relativePosition;
        GetTransform().SetLocalScale({scale, scale, scale});
    }
    if (graphics)
        graphics->SetColor(color);
    if (canvasGroup)
        canvasGroup->SetAlpha(alpha);
}
