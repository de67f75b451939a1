/*
 * Holds the state of the arena and passes it on to its pages. RequestData asks the server and
 * shows the preloader, which doubles as the loading flag. SetData stores the response and then
 * fills the prizes, the ranking and the events. Pages and banners read league, chapter and
 * trophies back from here, so these fields must be set before a page is filled. SetTexts runs the
 * season's countdown, whose end refreshes the overlay here and the one of the events.
 */
#include "menus/arena/CArenaMenu.h"
#include "account/AccountChecks.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "app/bundles/CChapterDownloader.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CValueFormatter.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/arena/CArenaBattlesMenu.h"
#include "menus/arena/CArenaLeaderboardsMenu.h"
#include "menus/arena/CArenaRewardsMenu.h"
#include "menus/arena/CEventInfoBubble.h"
#include "menus/arena/CLeagueInfoBubble.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "menus/map/CBattleStarter.h"
#include "menus/shop/CExpirationMenuOverlay.h"
#include "net/client/CServerHits.h"
#include "net/hits/CGetArenaDataRequest.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/widgets/CMenuPreloader.h"

DESCRIBE(CArenaMenu, CVandTabsMenu)
    FIELDS(preloader, timer, league, expiredOverlay, newSeasonMarker, leagueInfoButton, leagueInfo, eventInfo)
    ATTRIBUTES(
        NEEDED(preloader, timer, league, expiredOverlay, newSeasonMarker, leagueInfoButton, leagueInfo, eventInfo))
    HANDLERS(button_LeagueInfo)
END

void CArenaMenu::Init(CVandTabsMenu* menu, int index) {
    // All three conditions exclude loading, so that the overlay gives way to the preloader during
    // a request.
    expiredOverlay->Init([this] { return !IsLoading() && countdown.IsOver(); },
                         [this] { return !IsLoading() && countdown.HasEnded(); }, [this] { RequestData(); },
                         "Menu.Arena.NotReadyToReload", [this] { return deactivated && !IsLoading(); });
    newSeasonMarker->Init(EMarkerStaticId::ArenaMain);
    // Starts with what the account knows; SetData clears the badge once the season counts as seen.
    newSeasonMarker->SetValue(Account().arena.IsNewSeason() ? 1 : 0);
    leagueInfo->Init();
    eventInfo->Init();
    // Starting again with the same end time rewrites the league and the timer in the new language.
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { SetTexts(countdown.End()); });
    // The lock of the arena's tab depends on a chapter, so it is checked again when one has
    // arrived.
    if (CChapterDownloader* chapters = CMainMenu::Instance()->ChapterDownloader())
        chapters->ChapterArrived +=
            Bind(this, [menu] { static_cast<CMainTabs*>(menu)->LockByChapter(CMainTabs::EPage::Arena, true); });
    CVandTabsMenu::Init(menu, index);
}

// The preloader is the only record of a running request, so hiding it also changes the overlay's
// conditions.
bool CArenaMenu::IsLoading() const { return preloader->IsActive(); }

void CArenaMenu::Open() {
    // The pause counts from the last stored response: reopening the arena 30 seconds after it
    // shows the same data again.
    if (IsPauseOver(lastRequestTime, requestInterval, ServerNow()))
        RequestData();
    CVandTabsMenu::Open();
}

int CArenaMenu::FirstTab() const {
    return Account().arena.RewardReady ? GetTabIndex<CArenaRewardsMenu>() : CVandTabsMenu::FirstTab();
}

void CArenaMenu::OnCloseStart() {
    CVandTabsMenu::OnCloseStart();
    // The bubbles are closed with the page, so that they don't stay open over the next one.
    leagueInfo->Hide();
    eventInfo->Hide();
}

void CArenaMenu::RequestData() {
    CPendingRequest().Ask([](auto... ends) { Hits().GetArenaData(ends...); }, Bind<&CArenaMenu::SetData>(this), [] {});
    // Must precede the overlay's refresh, whose conditions ask IsLoading().
    preloader->SetActive(true);
    expiredOverlay->Refresh();
    // The ranking has a request of its own, forced here so that it doesn't stay older than the
    // arena's data. If its page is closed, it waits until that opens.
    GetContent<CArenaLeaderboardsMenu>(false)->ForceRequest();
}

void CArenaMenu::SetData(const CGetArenaDataResponse& response) {
    // The player has entered this league on another device: load his progress, too, unless a battle is starting.
    if (response.league > CConfigGameValues::arena().GetLeagueByChapter(Account().MaxReachedChapter())) {
        if (!CMainMenu::Instance()->BattleStarter().IsLeaving())
            CBaseGame::Instance()->SceneManager().LoadConnectingScreen();
        // Nothing of this response is stored, so the season remains unseen and its badge stays.
        return;
    }
    Account().arena.SeasonSeen();
    newSeasonMarker->SetValue(0);
    deactivated = response.arenaDisabled;
    lastRequestTime = ServerNow();
    // From here on IsLoading() is false, which the overlay's refresh at the end needs.
    preloader->SetActive(false);
    // League and trophies are stored before the pages are filled: the banners ask Chapter(), which
    // derives from the league, and SetMine() takes CurrentTrophies for an unlisted player.
    CurrentLeague = response.league;
    CurrentPlacement = response.playerPosition;
    CurrentTrophies = response.trophies;
    // Set before SetTexts, which would otherwise return without starting the countdown.
    hasData = true;
    SetTexts(response.seasonExpirationTime);
    GetContent<CArenaRewardsMenu>(false)->Set(response);
    GetContent<CArenaLeaderboardsMenu>(false)->SetMine();
    GetContent<CArenaBattlesMenu>(false)->Set(response.actualEvents, response.dailyEventsRefreshDate);
    // Comes last, when the preloader, `deactivated` and the countdown all have their new state.
    expiredOverlay->Refresh();
}

void CArenaMenu::SetTexts(int64_t seasonEnd) {
    // The language can change before the first response, when neither the league nor the end of
    // the season is known.
    if (!hasData)
        return;
    league->SetText(
        Format("{0} {1}", CTranslation::Instance()->GetText("Menu.Arena.League"), static_cast<int>(CurrentLeague)));
    countdown.Start(*this, {.end = seasonEnd,
                            .margin = 20,
                            .onTick =
                                [this](int64_t left) {
                                    timer->SetText(CTranslation::Instance()->GetText(
                                        "Menu.Arena.SeasonEnd", CValueFormatter::FormatTime(left, true)));
                                },
                            .onExpired =
                                [this] {
                                    expiredOverlay->Refresh();
                                    // The events' overlay depends on IsClosed(), which changes at
                                    // this moment, so it has to be evaluated again.
                                    GetContent<CArenaBattlesMenu>(false)->RefreshOverlay();
                                }});
}

void CArenaMenu::RefreshMe(int64_t placement) {
    // Only the prizes are refreshed, as the ranking itself calls this while it handles its
    // response.
    CurrentPlacement = placement;
    GetContent<CArenaRewardsMenu>(false)->Refresh();
}

EChapterId CArenaMenu::Chapter() const {
    // While this is None, the banners keep their battle buttons off. Later the result depends on
    // both the league and the player's own progress.
    return CurrentLeague == EArenaLeague::None
               ? EChapterId::None
               : CConfigGameValues::arena().GetMaxLeagueChapter(CurrentLeague, Account().MaxReachedChapter());
}

// The new season's badge stays hidden while the arena is locked.
void CArenaMenu::Lock(bool state) {
    CVandTabsMenu::Lock(state);
    if (CMenuCumulativeMarker* total = CMainMenu::Instance()->Marker(EMarkerStaticId::ArenaMain))
        total->SetInvisible(state);
}

void CArenaMenu::LockedMessage() { Explain("Menu.Tab.ChapterLocked", {3}); }

// The chapter is worked out at the press, so the bubble fits the league known by then.
void CArenaMenu::ShowEventInfo(Vec3 position, EArenaEvent event) { eventInfo->Show(position, event, Chapter()); }
void CArenaMenu::button_LeagueInfo() { leagueInfo->Show(RectTransform::On(*leagueInfoButton).WorldCenter()); }
