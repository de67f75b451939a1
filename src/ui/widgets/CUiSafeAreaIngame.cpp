#include "ui/widgets/CUiSafeAreaIngame.h"
#include "platform/device/Screen.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CUiSafeAreaIngame, CUiSafeAreaBase)
END

void CUiSafeAreaIngame::ApplySafeArea(const Rect& r) {
    CUiSafeAreaBase::ApplySafeArea(r);
    Size screen = Screen::Current();
    if (!Panel() || screen.width <= 0 || screen.height <= 0)
        return;
    float width = static_cast<float>(screen.width), height = static_cast<float>(screen.height);
    Vec2 lower = Panel()->AnchorMin(), upper = Panel()->AnchorMax();
    if (left)
        lower.x = r.x / width;
    if (right)
        upper.x = r.Right() / width;
    if (bottom)
        lower.y = r.y / height;
    if (top)
        upper.y = r.Top() / height;
    Panel()->SetAnchorMin(lower);
    Panel()->SetAnchorMax(upper);
    OnChange.Invoke();
}
