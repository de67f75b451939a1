/*
 * Keeps the badges that can be hidden together, finds the main menu's totals by id and has the
 * pages recount. Badges add and remove themselves in their own Init and OnDestroy. MasterRefresh
 * does nothing before Init; after it, a timer leads to RefreshPages, which calls RefreshMarkers on
 * each page found.
 */
#include "ui/screens/CMenuMarkerController.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "menus/main/CMainMenu.h"
#include "platform/core/Log.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/screens/IPageWithMarkers.h"

DESCRIBE(CMenuMarkerController::SStaticMarkerPair)
    FIELDS(Id, Marker)
END

DESCRIBE(CMenuMarkerController, CExtendedBehaviour)
    FIELDS(cumulativeMarkers)
END

void CMenuMarkerController::Init() {
    for (const SStaticMarkerPair& pair : cumulativeMarkers)
        if (pair.Marker)
            pair.Marker->Init();
    // A change in one of the three tabs passes through the tab's total to the one on the main
    // button. Registering doesn't recount, so the button follows from the next change of a tab.
    if (CMenuCumulativeMarker* gear = GetStaticMarker(EMarkerStaticId::InventoryEquipMainButton))
        for (EMarkerStaticId id : {EMarkerStaticId::InventoryEquipWeaponsTab, EMarkerStaticId::InventoryEquipArmorTab,
                                   EMarkerStaticId::InventoryEquipOthersTab}) {
            if (CMenuCumulativeMarker* tab = GetStaticMarker(id))
                gear->RegisterMarker(*tab);
            else
                Log::Warning("The main menu has no badge " + EnumName(id), this);
        }
    inited = true;
}

CMenuCumulativeMarker* CMenuMarkerController::GetStaticMarker(EMarkerStaticId id) const {
    const SStaticMarkerPair* pair = FindIn(cumulativeMarkers, id, &SStaticMarkerPair::Id);
    return pair ? pair->Marker.Get() : nullptr;
}

void CMenuMarkerController::AddMarker(CMenuSourceMarker& marker) { allMarkers.push_back(&marker); }

void CMenuMarkerController::RemoveMarker(CMenuSourceMarker& marker) { std::erase(allMarkers, &marker); }

void CMenuMarkerController::EnableAllMarkers(bool state) {
    // Uses the override switch, so a badge hidden by its owner stays hidden when all are enabled
    // again.
    for (const Ref<CMenuSourceMarker>& marker : allMarkers)
        if (marker)
            marker->SetInvisible(!state, true);
}

void CMenuMarkerController::MasterRefresh(float timeDelay) {
    if (!inited)
        return;
    CTimerExtensionsForBehaviour::StopTimer(*this, masterRefreshTimer);
    masterRefreshTimer = CTimerExtensionsForBehaviour::Timer(
        *this, [this] { RefreshPages(); }, timeDelay);
}

void CMenuMarkerController::RefreshPages() {
    const CVandTabsMenu* menu = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->MainTabs();
    // The search is repeated at each refresh until it finds a page. From then on the list is kept,
    // and pages created later are not added.
    if (menu && pages.empty())
        pages = menu->AllInChildren<IPageWithMarkers>(true);
    for (IPageWithMarkers* page : pages)
        page->RefreshMarkers();
}
