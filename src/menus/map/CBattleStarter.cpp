/*
 * Takes the player from a press in the menu to the loading of a scene. A normal battle goes from
 * StartBattle through RequestBattle to OnStartBattleResponse, while training builds its player
 * info without a start request; both meet in Leave and GoToGame. Either way, a saved run whose end
 * is unreported is reported first. `isLeaving` is set before the first step that can wait and is
 * not reset here. `covered` goes to the status bar with the transition, and GoToGame waits for it
 * before it loads the scene.
 */
#include "menus/map/CBattleStarter.h"
#include "account/CLocalUserInfo.h"
#include "app/CConnectingScreen.h"
#include "app/CSceneManager.h"
#include "app/IBattleHost.h"
#include "app/ResumeRun.h"
#include "app/Root.h"
#include "app/bundles/CBundleManager.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigChapter.h"
#include "data/records/CConfigScene.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "menus/map/MapRules.h"
#include "net/client/CServerHits.h"
#include "net/hits/CStartBattleRequest.h"
#include "platform/scene/Time.h"
#include "platform/ui/PointerTracker.h"
#include "run/CInitialPlayerInfo.h"
#include "run/CPersistentPlayerInfo.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "services/CAnalytics.h"
#include "services/EAdSources.h"
#include "ui/widgets/UICFullscreenBlend.h"

namespace {
constexpr uint32_t battleSound = 1977415732;

// Starting a run deletes the saved one. If the result of that one was never reported, report it first.
void AfterReportingSavedRun(std::function<void()> start) {
    const std::optional<CEndBattleRequest> end = FindSavedRun().end;
    // With nothing to report, `start` runs at once, before this function returns.
    if (!end)
        return start();
    // The result of the report doesn't matter: `start` follows in both cases. It uses the starter
    // of this menu, so it is dropped if the menu is gone by the time the report ends.
    Root().ConnectingScreen().ReportRunEnd(*end, [menu = Ref<CMainMenu>(CMainMenu::Instance()), start](bool) {
        if (menu)
            start();
    });
}

// True for repeated taps that began before the menu was visible, such as those that skipped a crate. If the player goes
// on tapping the button, he means it.
bool ContinuesEarlierTaps() {
    constexpr float longEnough = 1.5f; // seconds
    const CMenuManagerPersistent& covers = Root().PersistentMenuManager();
    // The menu is visible only when both covers fade, so the later one counts. With fades starting
    // at 10 s and 12 s, taps that began at 11 s are ignored until 13.5 s and accepted from then
    // on.
    const double visibleSince =
        std::max(covers.FullscreenBlend()->FadeOutStart(), covers.LoadingScreen()->FadeOutStart());
    return PointerTracker::StartOfTaps() < visibleSince && Time::ForegroundSinceStart() < visibleSince + longEnough;
}
} // namespace

void CBattleStarter::StartBattle(bool isHeroMode, EArenaEvent arenaEvent, EArenaLeague league, Transform* shownPrice) {
    // The checks below return before `isLeaving` is set, so a player who lacks a gun or energy can
    // press again after the explanation.
    if (isLeaving || ContinuesEarlierTaps())
        return;
    CMainMenu& menu = *CMainMenu::Instance();
    const CLocalUserInfo& account = Account();
    // Comes before the checks for gun and energy, so a press that they refuse is counted too.
    if (account.tutorialState == ETutorialState::MenuEquipPhaseCompleted && !menu.IsTutorialRunning())
        CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::MainMenuClickBattle);
    if (account.loadout[EEquipmentSlotId::Gun] == EItemId::None)
        return Explain("Menu.Battle.Tooltip.NoWeaponEquipped");
    const int price = MapRules::EnergyFor(isHeroMode, arenaEvent);
    // The exact price is enough: at a price of 5, 5 energy starts the battle and 4 doesn't.
    if (!account.EnergyIsFree() && account.Energy() < price)
        return Explain("Menu.Tooltip.NotEnoughEnergy");

    isLeaving = true;
    const EChapterId chapter = MapRules::ChapterFor(arenaEvent, league);
    // The report may take a while, and the displayed price may vanish meanwhile. It is therefore
    // held as a Ref and turned back into a pointer only when the request is made.
    AfterReportingSavedRun([=, this, shown = Ref<Transform>(shownPrice)] {
        RequestBattle(isHeroMode, arenaEvent, chapter, price, shown.Get());
    });
}

void CBattleStarter::RequestBattle(bool isHeroMode, EArenaEvent event, EChapterId chapter, int price,
                                   Transform* shownPrice) {
    CMainMenu& menu = *CMainMenu::Instance();
    Account().lastOpenMenu.Clear();
    if (event != EArenaEvent::Standard) // return to the page it was started from
        Account().lastOpenMenu.SetLastMenu(CLocalInfoLastOpenMenu::ELastOpenMenu::ArenaBattles);
    // Starts the transition before the server has answered, so that the waiting times overlap.
    menu.StatusBar()->OnBattleStart(covered, isHeroMode, price, shownPrice);
    Account().loadout.SendToServer(); // its page may not have sent it yet, and the server needs the chosen champion
    // `used` is taken once, when the request is created, so it holds the equipment of this moment
    // even if the loadout changes later.
    CPendingRequest().AskOnce(
        [=, used = Account().loadout.GetEquipmentForBattle()](auto... ends) {
            Hits().StartBattleRequestHit(chapter, false, used, isHeroMode, event, ends...);
        },
        [=, this](const CStartBattleResponse& response) {
            OnStartBattleResponse(response, isHeroMode, event, chapter);
        },
        [](EErrorState why) { // the transition already covers the menu
            // An error must name a cause to be shown, so a failure without one is shown as an
            // internal server error.
            CServerHits::ShowError(why == EErrorState::None ? EErrorState::InternalServerError : why);
        });
    menu.BlockInput();
    menu.PlaySound(battleSound);
}

void CBattleStarter::OnStartBattleResponse(const CStartBattleResponse& response, bool isHeroMode, EArenaEvent event,
                                           EChapterId chapter) {
    CLocalUserInfo& account = Account();
    account.ResetCleanup(); // totals of earlier responses don't include this battle's price
    if (event != EArenaEvent::Standard)
        CAnalytics::ArenaEventStart(event);
    account.SetBattleId(response.battleId);
    account.SetChurnPredictState(response.churnPredictionState);
    // Must come before GetPlayerInfoForBattle, which hands out the info generated here. The values
    // of this battle are then filled in before the info is passed on and the run is saved.
    account.GenerateInitialPlayerInfo();
    account.Save();
    const std::shared_ptr<CInitialPlayerInfo>& info = account.GetPlayerInfoForBattle();
    info->arenaEvent = event;
    info->serverSeed = response.battleSeed;
    // One above the level stored for the chapter: a stored 2 starts level 3. 0 stands for a run
    // outside hero mode.
    info->heroModeLevel = isHeroMode ? account.heroLevels[chapter] + 1 : 0;
    info->chapter = chapter;
    Root().PersistentPlayerInfo().SetInitialPlayerInfo(info);
    CSaveGameHandler::Save(CPlayerInfo(*info), CSaveGameHandler::runName); // save now, since the run is paid
    Leave(chapter, true);
}

void CBattleStarter::Leave(EChapterId chapter, bool playAd) {
    Account().OnMainMenuDestroy();
    // Blocked again, since the input may have been released while the server was answering.
    CMainMenu::Instance()->BlockInput();
    CMainMenu::Instance()->StartRoutine(GoToGame(covered, chapter, playAd));
}

// Static, with everything passed by value, so the routine doesn't depend on the starter while it
// waits.
Routine CBattleStarter::GoToGame(AsyncResult<> isCovered, EChapterId chapter, bool playAd) {
    const CConfigChapter* config = CResources::GetChapterConfig(chapter);
    // The chapter lists its bundles in two enums; as plain numbers they can be checked and loaded
    // together.
    std::vector<int> wanted;
    for (ESceneBundleId bundle : config->sceneBundles)
        wanted.push_back(static_cast<int>(bundle));
    for (EBundleId bundle : config->bundles)
        wanted.push_back(static_cast<int>(bundle));
    if (!Root().BundleManager()->AreBundlesLoaded(wanted)) {
        auto progress = std::make_shared<CLoadingProgressData>();
        co_await Root().BundleManager()->HandleLoadBundles(progress, wanted);
        // Ends the routine with an error message; the scene is not loaded without its bundles.
        if (!progress->BundleUnpackSuccess)
            co_return CBundleManager::ShowBundleError(EBundleLoadResult::InvalidBundle);
    }
    // Bundles load while the transition runs, and the slower one decides: with 3 s of loading and
    // 1 s of transition, the scene starts after 3 s.
    co_await isCovered;
    const ESceneId scene = config->sceneCfg->Id;
    // Holds only the scene id, so it can still be called after this routine has ended, for
    // instance by the ad.
    const std::function<void()> load = [scene] { Root().SceneManager().LoadMission(scene); };
    if (playAd)
        BattleHost().TryPlayInterstitial(EAdSources::GoGameFromMainMenu, load);
    else
        load();
}

// --- Training --------------------------------------------------------------------------------------------------------

void CBattleStarter::TryChamp(EChampionId id) {
    // The exchange returns the old value: the first press gets false and goes on, the next one
    // gets true and stops.
    if (std::exchange(isLeaving, true))
        return;
    auto info = GetTestPlayerInfo(id, EItemId::None);
    info->equipVisuals = Account().loadout.GetAllVisuals(id, true);
    GoToTraining(std::move(info));
}

void CBattleStarter::TryGun(EItemId id) {
    if (!std::exchange(isLeaving, true))
        GoToTraining(GetTestPlayerInfo(EChampionId::None, id));
}

// Generates the info with the overrides, then fixes what training needs: no hero level, the first
// chapter and the training event. The chapter must match the one that GoToTraining passes to
// Leave.
std::shared_ptr<CInitialPlayerInfo> CBattleStarter::GetTestPlayerInfo(EChampionId overrideChamp, EItemId overrideGun) {
    CLocalUserInfo& account = Account();
    account.GenerateInitialPlayerInfo(overrideChamp, overrideGun);
    account.Save();
    std::shared_ptr<CInitialPlayerInfo> info = account.GetPlayerInfoForBattle();
    info->heroModeLevel = 0;
    info->chapter = EChapterId::Chapter1;
    info->arenaEvent = EArenaEvent::Training;
    return info;
}

// The same way out as for a battle, but with a price of 0, no start request and no ad.
void CBattleStarter::GoToTraining(std::shared_ptr<CInitialPlayerInfo> playerInfo) {
    AfterReportingSavedRun([this, info = std::move(playerInfo)] {
        CMainMenu& menu = *CMainMenu::Instance();
        menu.PlaySound(battleSound);
        Root().PersistentPlayerInfo().SetInitialPlayerInfo(info);
        menu.StatusBar()->OnBattleStart(covered, false, 0);
        Leave(EChapterId::Chapter1, false);
    });
}
