#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EArenaLeague.h"
#include "data/ids/EChapterId.h"
#include "platform/maths/Maths.h"
#include "ui/screens/CCountdown.h"
#include "ui/screens/CVandTabsMenu.h"

class CEventInfoBubble;
class CExpirationMenuOverlay;
class CGetArenaDataResponse;
class CLeagueInfoBubble;
class CMenuPreloader;
class CMenuSourceMarker;
class Text;

// The arena: the season's prizes, the ranking and the events of the day. The server decides all of them.
class CArenaMenu final : public CVandTabsMenu {
    DESCRIBED(CArenaMenu)

public:
    static constexpr int64_t requestInterval = 61; // seconds; data up to a minute old is shown again

    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void OnCloseStart() override;
    void Lock(bool state) override;
    void LockedMessage() override;
    void RequestData();
    bool IsLoading() const;
    bool IsClosed() const { return deactivated || countdown.IsOver(); } // by the server, or at the end of the season
    void RefreshMe(int64_t placement);                                  // after a newer response of the ranking
    void ShowEventInfo(Vec3 position, EArenaEvent event);
    void button_LeagueInfo();

    EChapterId Chapter() const; // chapter in which the events are played; None: league not known yet

    EArenaLeague CurrentLeague = EArenaLeague::None;
    int64_t CurrentPlacement = 0; // 0: none
    int64_t CurrentTrophies = 0;

private:
    int FirstTab() const override; // the prizes while one is waiting, so that it isn't missed
    void SetData(const CGetArenaDataResponse& response);
    void SetTexts(int64_t seasonEnd);

    // authored
    Ref<CMenuPreloader> preloader;
    Ref<Text> timer, league;
    Ref<CExpirationMenuOverlay> expiredOverlay;
    Ref<CMenuSourceMarker> newSeasonMarker;
    Ref<Button> leagueInfoButton;
    Ref<CLeagueInfoBubble> leagueInfo;
    Ref<CEventInfoBubble> eventInfo;

    CCountdown countdown;
    int64_t lastRequestTime = 0;
    bool deactivated = false; // the server has switched the arena off
    bool hasData = false;
};
