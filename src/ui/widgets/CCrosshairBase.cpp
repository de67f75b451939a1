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

void CCrosshairBase::SetActiveState(bool pState) { GetObject().SetActive(pState); }

void CCrosshairBase::UpdateValues(float pReliativePosition, const Color& pColor, float pAlpha) {
    for (const Ref<CCrosshairPart>& part : parts)
        if (part)
            part->UpdateValues(min + pReliativePosition * visualSpreadModificator, pReliativePosition, pColor, pAlpha);
}
