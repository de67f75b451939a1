#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/EMarkerStaticId.h"

class CMenuCumulativeMarker;
class CMenuSourceMarker;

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
    CMenuCumulativeMarker* GetStaticMarker(EMarkerStaticId id) const; // null: not in this menu
    void AddMarker(CMenuSourceMarker& marker);
    void RemoveMarker(CMenuSourceMarker& marker);
    // Shows only those again that have something to show.
    void EnableAllMarkers(bool state);
    // Lets the pages count what waits on them, once, this long after the last call.
    void MasterRefresh(float timeDelay);

private:
    void RefreshPages();

    // authored
    std::vector<SStaticMarkerPair> cumulativeMarkers;

    std::vector<Ref<CMenuSourceMarker>> allMarkers;
    bool inited = false;
    RoutineHandle masterRefreshTimer;
};
