/*
 * Shows or hides an icon together with its space in the layout and its badge. The layout item's
 * ignored flag is the only record of whether the icon is active, so without a layout item it
 * counts as inactive.
 */
#include "ui/screens/CTrayIcon.h"
#include "engine/CExtension.h"
#include "platform/core/Log.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/LayoutItem.h"
#include "ui/screens/CMenuSourceMarker.h"

DESCRIBE(CTrayIcon, CExtendedBehaviour)
    FIELDS(id)
END

void CTrayIcon::Init() {
    layoutElement = Get<LayoutItem>();
    if (!layoutElement)
        Log::Error("A tray icon without a layout item never shows", this);
    marker = InChildren<CMenuSourceMarker>(true);
}

bool CTrayIcon::IsActive() const { return layoutElement && !layoutElement->IsIgnored(); }

void CTrayIcon::SetActive(bool state) {
    if (layoutElement)
        layoutElement->SetIgnored(!state);
    if (CanvasGroup* group = CachedCanvasGroup())
        CExtension::SetEnableCanvas(*group, state);
    // Must follow SetIgnored, because ShowMarker reads the new state through IsActive.
    ShowMarker();
}

void CTrayIcon::OnParentMenuActive(bool active) {
    isParentMenuActive = active;
    ShowMarker();
}

void CTrayIcon::ShowMarker() {
    // Uses the owner's switch of the badge, so hiding all badges at once works independently of
    // it.
    if (marker)
        marker->SetInvisible(!(isParentMenuActive && IsActive()));
}
