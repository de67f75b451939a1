/*
 * Numbers the markers of the tray icons, adds them to a cumulative marker and fills the pooled
 * list. Taking an item clears its marker and hides its icon.
 */
#include "tests/content/pages/scrollpoolStarter.h"
#include "menus/main/CMainMenu.h"
#include "tests/content/pages/testScrollPool.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/screens/CTrayIcon.h"
#include "ui/screens/CTrayIconBar.h"

DESCRIBE(scrollpoolStarter, CExtendedBehaviour)
    FIELDS(list, count, total)
    HANDLERS(button_Take)
END

void scrollpoolStarter::OnStart() {
    int offered = 0;
    for (CTrayIcon* icon : CMainMenu::Instance()->TrayIconBar()->AllInChildren<CTrayIcon>())
        if (auto* marker = icon->InChildren<CMenuSourceMarker>()) {
            total->RegisterMarker(*marker);
            // Three icons with markers get 1, 2 and 3; icons without one are passed over and use
            // up no number.
            marker->SetValue(++offered);
        }
    // The entries all stay 0, since a row shows its index.
    numbers.resize(static_cast<size_t>(count));
    list->Init(numbers, true);
    list->SetActive(true);
}

void scrollpoolStarter::button_Take(int id) {
    CTrayIconBar& tray = *CMainMenu::Instance()->TrayIconBar();
    const auto icon = static_cast<ETrayIconId>(id);
    tray.GetIcon(icon)->InChildren<CMenuSourceMarker>()->SetValue(0);
    tray.SetIconActive(icon, false);
}
