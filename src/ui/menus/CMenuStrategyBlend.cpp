/*
 * Fades a menu by moving alpha towards 1 or 0 on each update and writing it to the CanvasGroup.
 * Opening looks up the group, and closing reuses it. Alpha belongs to the strategy and outlives an
 * interruption, which is why OnStartOpening resets only the delay.
 */
#include "ui/menus/CMenuStrategyBlend.h"
#include "platform/scene/Time.h"
#include "platform/ui/CanvasGroup.h"
#include "ui/menus/CMenuBase.h"

DESCRIBE(CMenuStrategyBlend, CMenuStrategyBase)
    FIELDS(speed, closingSpeed, clearsEarly, delay, ignoreTimescale)
END

std::string CMenuStrategyBlend::IsValid(const CMenuBase& menu) const {
    return menu.Get<CanvasGroup>() ? "" : "Na menu není CanvasGroup";
}
void CMenuStrategyBlend::Validate(CMenuBase& menu) const {
    if (!menu.Get<CanvasGroup>())
        menu.GetObject().Add<CanvasGroup>();
}

float CMenuStrategyBlend::DeltaTime() const { return ignoreTimescale ? Time::RealDelta() : Time::Delta(); }

void CMenuStrategyBlend::Show(float newAlpha) {
    alpha = Clamp01(newAlpha);
    // With clearsEarly, alpha 0.5 is shown as 0.25, while 0 and 1 are unchanged.
    if (canvasGroup)
        canvasGroup->SetAlpha(clearsEarly ? alpha * alpha : alpha);
}

void CMenuStrategyBlend::OnStartOpening(CMenuBase& menu) {
    canvasGroup = menu.Get<CanvasGroup>();
    currentDelay = 0;
}
void CMenuStrategyBlend::OnUpdateOpening(CMenuBase&) {
    if (currentDelay < delay)
        currentDelay += DeltaTime();
    else
        Show(alpha + DeltaTime() * speed);
}
void CMenuStrategyBlend::OnUpdateClosing(CMenuBase&) {
    Show(alpha - DeltaTime() * (closingSpeed > 0 ? closingSpeed : speed));
}

void CMenuStrategyBlend::OpenRaw(CMenuBase& menu) {
    canvasGroup = menu.Get<CanvasGroup>();
    Show(1);
}
