/*
 * Forwards one spread, colour and alpha to the parts of a crosshair, which Init leaves hidden
 * until it is activated.
 */
#include "ui/widgets/CCrosshairBase.h"
#include "ui/widgets/CCrosshairPart.h"

DESCRIBE(CCrosshairBase, Component)
    FIELDS(parts, visualSpreadModificator, defaultColor, min)
END

void CCrosshairBase::Init() {
    for (const Ref<CCrosshairPart>& part : parts)
        if (part)
            part->Init();
    SetActiveState(false);
}

void CCrosshairBase::SetActiveState(bool state) { GetObject().SetActive(state); }

void CCrosshairBase::UpdateValues(float relativePosition, const Color& color, float alpha) {
    // With min 10 and a modificator of 5, a relative position of 2 gives a distance of 20.
    for (const Ref<CCrosshairPart>& part : parts)
        if (part)
            part->UpdateValues(min + relativePosition * visualSpreadModificator, relativePosition, color, alpha);
}
