#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/EMarkerStaticId.h"

class CMenuCumulativeMarker;
class CMenuSourceMarker;
class IPageWithMarkers;

// All badges of the main menu.
class CMenuMarkerController final : public CExtendedBehaviour {
    DESCRIBED(CMenuMarkerController)

public:
    struct SStaticMarkerPair {
        DESCRIBED(SStaticMarkerPair)
        EMarkerStaticId Id = EMarkerStaticId::ShopMainButton;
        Ref<CMenuCumulativeMarker> Marker;
    };

    void Init();
    CMenuCumulativeMarker* GetStaticMarker(EMarkerStaticId id) const; // null if this menu has none
    void AddMarker(CMenuSourceMarker& marker);
    void RemoveMarker(CMenuSourceMarker& marker);
    // `state`: true shows the badges that have a value, false hides all.
    void EnableAllMarkers(bool state);
    // Lets all pages recount their badges after the delay. Repeated calls restart the delay.
    void MasterRefresh(float timeDelay);

private:
    void RefreshPages();

    // authored
    std::vector<SStaticMarkerPair> cumulativeMarkers;

    std::vector<Ref<CMenuSourceMarker>> allMarkers;
    std::vector<IPageWithMarkers*> pages; // all of the main menu, from the first use on
    bool inited = false;
    RoutineHandle masterRefreshTimer;
};
