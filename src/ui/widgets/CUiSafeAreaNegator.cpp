#include "ui/widgets/CUiSafeAreaNegator.h"
#include "platform/device/Screen.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/RectTransform.h"

DESCRIBE(CUiSafeAreaNegator, CUiSafeAreaBase)
END

void CUiSafeAreaNegator::OnCreate() {
    if (auto* panel = RectTransform::Of(&GetTransform())) {
        defaultSize = panel->GetSize();
        defaultPosition = panel->Place();
    }
    CUiSafeAreaBase::OnCreate();
}

// The area counts in pixels, the panel in units of its canvas.
void CUiSafeAreaNegator::ApplySafeArea(const Rect& r) {
    CUiSafeAreaBase::ApplySafeArea(r);
    const Canvas* canvas = Canvas::Of(*this);
    float scale = canvas ? canvas->ScaleFactor() : 1;
    if (!Panel() || scale <= 0)
        return;
    float covered = static_cast<float>(Screen::Now().height) - r.height;
    Panel()->SetSize({defaultSize.x, defaultSize.y + covered / scale});
    Panel()->SetPlace(Vec2{defaultPosition.x, defaultPosition.y - r.y / scale});
}
