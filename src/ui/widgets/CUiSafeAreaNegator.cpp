#include "ui/widgets/CUiSafeAreaNegator.h"
#include "platform/device/Screen.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CUiSafeAreaNegator, CUiSafeAreaBase)
END

void CUiSafeAreaNegator::OnCreate() {
    if (auto* panel = RectTransform::Of(&GetTransform())) {
        defaultSize = panel->GetSize();
        defaultPosition = panel->AnchoredPosition();
    }
    CUiSafeAreaBase::OnCreate();
}

// The safe area is in pixels, the panel in canvas units.
void CUiSafeAreaNegator::ApplySafeArea(const Rect& r) {
    CUiSafeAreaBase::ApplySafeArea(r);
    const Canvas* canvas = Canvas::Of(*this);
    float scale = canvas ? canvas->ScaleFactor() : 1;
    if (!Panel() || scale <= 0)
        return;
    float above = top ? static_cast<float>(Screen::Current().height) - r.Top() : 0, below = bottom ? r.y : 0;
    Panel()->SetSize({defaultSize.x, defaultSize.y + (above + below) / scale});
    Panel()->SetAnchoredPosition(Vec2{defaultPosition.x, defaultPosition.y - below / scale});
}
