#include "ui/widgets/CUiSafeAreaBase.h"
#include "engine/CPlatform.h"
#include "platform/device/Screen.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CUiSafeAreaBase, Component)
    FIELDS(top, bottom, left, right)
END

constexpr float highestHomeBar = 25; // pixels

Rect CUiSafeAreaBase::SafeArea() {
    Rect area = Screen::SafeArea();
    if (CPlatform::IsIosDevice && area.y > highestHomeBar) {
        area.height += area.y - highestHomeBar;
        area.y = highestHomeBar;
    }
    return area;
}

void CUiSafeAreaBase::OnCreate() {
    panel = RectTransform::Of(&GetTransform());
    Refresh();
}

void CUiSafeAreaBase::OnUpdate() { Refresh(); }

void CUiSafeAreaBase::Refresh() {
    Rect area = SafeArea();
    if (!(area == lastSafeArea))
        ApplySafeArea(area);
}

void CUiSafeAreaBase::ForceRefresh() { ApplySafeArea(SafeArea()); }
void CUiSafeAreaBase::ApplySafeArea(const Rect& r) { lastSafeArea = r; }
