/*
 * On creation, sets the offsets of a rect transform among its parents from the safe area; later
 * changes of the area are not followed.
 */
#include "ui/screens/CSafeAreaFitter.h"
#include "platform/device/Screen.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CSafeAreaFitter, CExtendedBehaviour)
END

void CSafeAreaFitter::OnCreate() {
    parentRectTransform = InParents<RectTransform>(true);
    if (parentRectTransform)
        ApplySafeArea();
}

void CSafeAreaFitter::ApplySafeArea() {
    const Rect safe = Screen::SafeArea();
    const float height = static_cast<float>(Screen::Current().height);
    const float scale = parentRectTransform->GetRect().height / height;
    // With a screen height of 2000, a panel height of 1000, safe.y 40 and Top 1900, the lower
    // offset becomes 50 and the upper one -20.
    parentRectTransform->SetOffsetMin({0, scale * (height - safe.Top())});
    parentRectTransform->SetOffsetMax({0, scale * -safe.y});
}
