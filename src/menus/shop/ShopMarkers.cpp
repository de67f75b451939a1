/*
 * Initialises a badge and adds it to the total on the shop's button; without such a total the
 * badge is still initialised, just not counted there.
 */
#include "menus/shop/ShopMarkers.h"
#include "menus/main/CMainMenu.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/screens/CMenuMarkerController.h"
#include "ui/screens/CMenuSourceMarker.h"

void ShopMarkers::Add(CMenuSourceMarker* badge) {
    const CMenuMarkerController* all = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->MarkerController();
    if (!badge || !all)
        return;
    badge->Init();
    if (CMenuCumulativeMarker* sum = all->GetStaticMarker(EMarkerStaticId::ShopMainButton))
        sum->RegisterMarker(*badge);
}
