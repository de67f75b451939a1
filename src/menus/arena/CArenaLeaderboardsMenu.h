#pragma once
#include "net/records/CTransportLeaderboardPlayer.h"
#include "ui/screens/CVandScrollTabContent.h"

class CArenaLeaderboardPooledScrollRect;
class CGetLeaderboardsDataResponse;
class CLeaderboardItem;
class CMenuPreloader;

// The ranking of the player's league. His own row is always visible.
class CArenaLeaderboardsMenu final : public CVandScrollTabContent {
    DESCRIBED(CArenaLeaderboardsMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void ForceRequest(); // now, or when the page opens
    void SetMine();      // updates the player's own pinned rows

private:
    void RequestData();
    void Set(const CGetLeaderboardsDataResponse& response);
    void Refresh();
    void ShowRows();
    void OnMove();

    // authored
    Ref<CMenuPreloader> preloader;
    Ref<CLeaderboardItem> mineBottom, mineTop;
    Ref<CanvasGroup> mineBottomCG, mineTopCG;

    std::vector<CTransportLeaderboardPlayer> players;
    Ref<CArenaLeaderboardPooledScrollRect> pool;
    int ownIndex = -1;
    int64_t lastRequestTime = 0;
    bool forceRequest = false;
};
