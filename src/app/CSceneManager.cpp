/*
 * Moves the game between scenes in steps that can be cancelled. A change to the main menu or a
 * mission first raises the loading screen, then loads the blank scene to clear the old one, and
 * then a routine loads the target while it feeds the progress bar. Starting a change raises
 * sceneChange and stops the routine in steps, so late callbacks of the previous change are
 * dropped. The connecting screen gets a SceneLoad to poll instead. The crate scene stands apart:
 * it is added without any of these steps.
 */
#include "app/CSceneManager.h"
#include "app/CConnectingScreen.h"
#include "app/CTimeHandler.h"
#include "app/IMainMenu.h"
#include "app/IRunningBattle.h"
#include "app/Root.h"
#include "app/bundles/CBundleManager.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "app/widgets/CGameInfo.h"
#include "data/CResources.h"
#include "data/ids/ESceneBundleId.h"
#include "data/records/CConfigScene.h"
#include "engine/seasons/CSeasonManager.h"
#include "net/client/CPendingRequest.h"
#include "net/client/CServerHits.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/animation/Tweens.h"
#include "platform/core/Log.h"
#include "platform/ui/TexturePreload.h"
#include "pools/CPoolHolder.h"

DESCRIBE(CSceneManager, CExtendedBehaviourBase)
END

// milliseconds per frame for loading; covered: behind the loading screen
constexpr float usualBudget = 2, coveredBudget = 5;
// seconds until a battle must have started after its scene was loaded
constexpr float battleStartTimeout = 10;

// Needs an id with a config, as the pointer is used without a null check.
static const std::string& NameOf(ESceneId id) { return CResources::GetSceneConfig(id)->sceneName; }

void CSceneManager::SetActiveScene(ESceneId id) { activeScene = CResources::GetSceneConfig(id); }

// --- Scene changes ---------------------------------------------------------------------------------------------------

void CSceneManager::CancelSceneChange() {
    // Callbacks wrapped by ForThisSceneChange hold the old number and now do nothing.
    sceneChange++;
    StopRoutine(steps);
    // A routine stopped halfway can't restore the budget it raised.
    Scenes::SetLoadBudget(usualBudget);
}

// Compares numbers at call time: a callback wrapped at 5 still runs while sceneChange is 5, but is
// silently dropped once a cancel makes it 6.
template <class F> auto CSceneManager::ForThisSceneChange(F call) {
    return [this, current = sceneChange, call = std::move(call)](auto&&... values) {
        if (current == sceneChange)
            call(std::forward<decltype(values)>(values)...);
    };
}

// Runs when the blank scene is loaded, since the old scene may start something until its end.
static void CleanUp() {
    Root().Pool().Reset(); // the old scene may have created a room in its last frame
    // Without these two calls, a pause or changed game speed of the old scene would carry over
    // into the next one.
    Root().TimeHandler().SetTargetTimescale(1);
    Root().TimeHandler().ResetIntro();
    Tweens::KillLoose();
    Scenes::FreeUnused();
}

void CSceneManager::LoadBlankScreen() {
    CancelSceneChange();
    if (IMainMenu* menu = IMainMenu::Current())
        menu->OnUnload();
    SetActiveScene(ESceneId::Blank);
    Root().Pool().Reset();
    Menus().CloseAllSpecialMenus();
    Scenes::LoadAsync(NameOf(ESceneId::Blank)).Done().Add(Bind(this, &CleanUp));
}

SceneLoad CSceneManager::Load(ESceneId scene, bool showsGameInfo) {
    SetActiveScene(scene);
    Root().GameInfo().SetActive(showsGameInfo);
    return Scenes::LoadAsync(NameOf(scene));
}

void CSceneManager::ShowLoadingScreen(std::function<void()> shown) {
    // Must come before ForThisSceneChange, which would otherwise capture a number that is outdated
    // at once.
    CancelSceneChange();
    constexpr bool showsTips = true;
    Menus().LoadingScreen()->Init(ForThisSceneChange([shown = std::move(shown)] {
                                      // The connecting screen may go only now that the loading
                                      // screen covers it.
                                      Root().ConnectingScreen().SetActive(false);
                                      shown();
                                  }),
                                  showsTips);
}

// --- Connecting screen -----------------------------------------------------------------------------------------------

// Drops the requests that are still waiting: the player leaves their menu, so a battle, for example, would be paid but
// not played. This comes before LoadBlankScreen, in which the menu sends its last changes.
void CSceneManager::LoadConnectingScreen() {
    Menus().Clear();
    Hits().DropWaiting();
    LoadBlankScreen();
    Root().SeasonManager()->Clear();
    Load(ESceneId::ConnectingScreen, true);
}

SceneLoad CSceneManager::LoadMainMenuFromConnecing() {
    LoadBlankScreen();
    return Load(ESceneId::MainMenu, true);
}

SceneLoad CSceneManager::LoadTutorial() {
    LoadBlankScreen();
    return Load(ESceneId::Tutorial, false);
}

// --- With loading screen ---------------------------------------------------------------------------------------------

void CSceneManager::LoadMainMenu(std::function<void()> onLoadingScreenOpened) {
    ShowLoadingScreen([this, opened = std::move(onLoadingScreenOpened)] {
        if (opened)
            opened();
        LoadBlankScreen();
        // Must follow LoadBlankScreen, which cancels once more: callbacks wrapped earlier would be
        // ignored.
        RequestAccount(opened);
    });
}

void CSceneManager::RequestAccount(std::function<void()> onLoadingScreenOpened) {
    const CServerHits::On<CUserInfoResponse> answered =
        ForThisSceneChange([this](const CUserInfoResponse&) { steps = StartRoutine(DoLoadMainMenu()); });
    // A retry begins again at the loading screen, so onLoadingScreenOpened is called for each
    // attempt that gets there.
    auto again = [this, opened = std::move(onLoadingScreenOpened)] { LoadMainMenu(opened); };
    auto failed = ForThisSceneChange([again](EErrorState state) {
        if (state != EErrorState::None)
            CServerHits::ShowRetryError(again, state);
        else if (!Hits().MustRestart()) // otherwise the game restarts anyway
            again();
    });
    CPendingRequest().AskForAccount([](auto... ends) { Hits().UserInfoHit(ends...); }, answered, failed);
}

static void ReportMissing(const std::string& what) { Menus().ShowError(std::runtime_error(what)); }

Routine CSceneManager::DoLoadMainMenu() {
    Root().TimeHandler().ResetIntro();
    Scenes::SetLoadBudget(coveredBudget);
    SceneLoad load = Load(ESceneId::MainMenu, true);
    while (!load.IsDone()) {
        Menus().LoadingScreen()->SetProgress(load.Progress());
        co_await NextFrame();
    }
    Scenes::SetLoadBudget(usualBudget);
    // A load that is done below full progress has failed.
    if (load.Progress() < 1)
        co_return ReportMissing("The main menu is missing");
    co_await TexturePreload::UploadAll();
    Menus().LoadingScreen()->SetProgress(1);
}

void CSceneManager::LoadMission(ESceneId scene) {
    ShowLoadingScreen([this, scene] {
        LoadBlankScreen();
        // Load does this too, but only after DoLoadMission's first wait; until then ActiveScene()
        // would name the blank scene.
        SetActiveScene(scene);
        steps = StartRoutine(DoLoadMission(scene));
    });
}

Routine CSceneManager::DoLoadMission(ESceneId scene) {
    co_await EndOfFrame();
    Scenes::SetLoadBudget(coveredBudget);
    SceneLoad load = Load(scene, false);
    double loadedAt = 0;
    // A loaded scene isn't enough: the loop also waits for the battle object to exist.
    while (!load.IsDone() || !IRunningBattle::Current()) {
        const double now = Time::ForegroundSinceStart();
        // Moves along with the clock until the scene is loaded, so the timeout counts from there:
        // loaded at second 30, the battle may appear until second 40.
        if (!load.IsDone())
            loadedAt = now;
        if (now - loadedAt > battleStartTimeout || (load.IsDone() && load.Progress() < 1)) {
            Scenes::SetLoadBudget(usualBudget);
            co_return ReportMissing("No battle begins in " + NameOf(scene));
        }
        // Held below 1 until the textures are uploaded, even if the scene itself is complete.
        Menus().LoadingScreen()->SetProgress(std::min(load.Progress(), 0.99f));
        co_await NextFrame();
    }
    co_await TexturePreload::UploadAll();
    Menus().LoadingScreen()->SetProgress(1);
    Scenes::SetLoadBudget(usualBudget);
    OnGameLoaded.Invoke();
}

// --- Crates ----------------------------------------------------------------------------------------------------------

void CSceneManager::LoadCrateScene(std::function<void()> onComplete, std::function<void()> onFailed) {
    // Not kept in steps, so CancelSceneChange leaves this routine running.
    StartRoutine(DoLoadCrateScene(std::move(onComplete), std::move(onFailed)));
}

Routine CSceneManager::DoLoadCrateScene(std::function<void()> onComplete, std::function<void()> onFailed) {
    auto progress = std::make_shared<CLoadingProgressData>();
    std::vector<int> bundles(1, static_cast<int>(ESceneBundleId::CrateOpening));
    // Runs beside this routine, which reads the outcome from the shared progress at the end of
    // each frame.
    StartRoutine(Root().BundleManager()->HandleLoadBundles(progress, bundles));
    do {
        co_await EndOfFrame();
        if (progress->LoadProcessFailed) {
            Log::Error("Zmrdalo se nacteni crate sceny");
            if (onFailed)
                onFailed();
            co_return CBundleManager::ShowBundleError(EBundleLoadResult::InvalidBundle);
        }
    } while (!progress->BundleUnpackSuccess);
    // ActiveScene() doesn't change here; CrateSceneActive switches it later.
    SceneLoad load = Scenes::LoadAsync(NameOf(ESceneId::CrateOpening), true);
    co_await load;
    // Either callback may be empty, and a load that ends below 1 counts as failed.
    if (const auto& call = load.Progress() < 1 ? onFailed : onComplete)
        call();
}

void CSceneManager::CrateSceneActive(bool state) {
    SetActiveScene(state ? ESceneId::CrateOpening : ESceneId::MainMenu);
    // Relies on both scenes having a config, or activeScene would be null here.
    Scenes::SetActive(activeScene->sceneName);
}
