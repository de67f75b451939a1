#include "ui/widgets/CCrosshairPart.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Graphic.h"
#include "platform/scene/Transform.h"

DESCRIBE(CCrosshairPart, Component)
    FIELDS(canvasGroup, graphics, updatePos, updateScale, scaleMod)
END

void CCrosshairPart::Init() {
    defaultPosition = GetTransform().LocalPosition();
    rightDir = GetTransform().Right();
}

void CCrosshairPart::UpdateValues(float pDistance, float pReliativePosition, const Color& pColor, float pAlpha) {
    if (updatePos)
        GetTransform().SetLocalPosition(defaultPosition + rightDir * pDistance);
    if (updateScale) {
        const float scale = 1 + scaleMod * pReliativePosition;
        GetTransform().SetLocalScale({scale, scale, scale});
    }
    if (graphics)
        graphics->SetColor(pColor);
    if (canvasGroup)
        canvasGroup->SetAlpha(pAlpha);
}
