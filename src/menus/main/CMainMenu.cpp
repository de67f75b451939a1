/*
 * Builds the main menu from the parts that its scene provides and gives the pages access to them.
 * Init() prepares the shared parts first, then the pages, and finally refreshes the account and
 * the services if the game is running. OnUnload() clears what would outlast the scene: the fog,
 * which is global render state, the models in use and the persistent menus. The model manager
 * itself survives and is taken over by the next main menu. The remaining methods act on several
 * parts at once for the pages, such as hiding all canvases or fading the fog.
 */
#include "menus/main/CMainMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/IBattleHost.h"
#include "app/bundles/CChapterDownloader.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/seasons/CSeasonManager.h"
#include "hud/effects/CMenuEndTransition.h"
#include "menus/guidance/CGoToController.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CMainTabs.h"
#include "menus/main/CMainTaskbar.h"
#include "menus/main/CStatusBar.h"
#include "menus/map/CBattleStarter.h"
#include "menus/models/CMenuCameraPool.h"
#include "menus/models/CMenuModelManager.h"
#include "menus/rewards/CRewardAnimationQueue.h"
#include "platform/core/Log.h"
#include "platform/render/Light.h"
#include "platform/render/Render.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/ui/Canvas.h"
#include "services/CChurnPrediction.h"
#include "services/CSoundEngine.h"
#include "services/notifications/CNotificationsVq.h"
#include "ui/screens/CMenuMarkerController.h"
#include "ui/screens/CTrayIconBar.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CVandParticles.h"

DESCRIBE(CMainMenu, CSingleton<CMainMenu>)
    FIELDS(mainTabs, statusBar, mainMenuManager, modelManagerTemplate, particles, menuEndTransition, main3DLight,
           clickBlocker, tutorialController, goToController, markerController, cameraPool, taskbar, trayIconBar,
           bgCanvas, fogFadeTime, fogFadeCurve)
    ATTRIBUTES(NEEDED(trayIconBar))
END

namespace {
constexpr uint32_t menuOpens = 3341371927;
constexpr std::string_view modelManagerName = "ModelManager(Clone)"; // the next main menu finds it by this name

// A part that the scene leaves out is skipped and is no error.
template <class T> void InitIfThere(const Ref<T>& piece) {
    if (piece)
        piece->Init();
}
} // namespace

// Constructor and destructor are defined here and not in the header, because unique_ptr needs the
// complete CBattleStarter to delete it, and the header only declares that class.
CMainMenu::CMainMenu() : battleStarter(std::make_unique<CBattleStarter>()) {}
CMainMenu::~CMainMenu() = default;

CStatusBar* CMainMenu::StatusBar() const { return statusBar.Get(); }
CMainMenuManager* CMainMenu::MainMenuManager() const { return mainMenuManager.Get(); }
CMenuModelManager* CMainMenu::ModelManager() const { return modelManager.Get(); }
CVandParticles* CMainMenu::Particles() const { return particles.Get(); }
CVandParticlesModule* CMainMenu::Particles(EParticlesModuleID kind) const {
    return particles ? (*particles)[kind] : nullptr;
}
CMenuEndTransition* CMainMenu::MenuEndTransition() const { return menuEndTransition.Get(); }
Light* CMainMenu::Main3DLight() const { return main3DLight.Get(); }
CClickBlocker* CMainMenu::ClickBlocker() const { return clickBlocker.Get(); }
CTutorialMenuController* CMainMenu::TutorialController() const { return tutorialController.Get(); }
bool CMainMenu::IsTutorialRunning() const {
    return tutorialController && tutorialController->RunningPhase() != ETutorialState::None;
}
CGoToController* CMainMenu::GoToController() const { return goToController.Get(); }
CMenuMarkerController* CMainMenu::MarkerController() const { return markerController.Get(); }
CMenuCumulativeMarker* CMainMenu::Marker(EMarkerStaticId id) const {
    return markerController ? markerController->GetStaticMarker(id) : nullptr;
}
CMenuCameraPool* CMainMenu::CameraPool() const { return cameraPool.Get(); }
CTrayIconBar* CMainMenu::TrayIconBar() const { return trayIconBar.Get(); }
// This component and the next are looked up on the menu's own object at each call, unlike the
// authored references above.
CChapterDownloader* CMainMenu::ChapterDownloader() const { return Get<CChapterDownloader>(); }
CRewardAnimationQueue* CMainMenu::RewardAnimationQueue() const { return Get<CRewardAnimationQueue>(); }
Canvas* CMainMenu::MainCanvas() const { return CachedCanvas(); }

void CMainMenu::Init() {
    PlaySound(menuOpens);
    try {
        InitPieces();
        InitPages();
        if (!CBaseGame::IsNull()) // null in demonstration scenes that show only parts of the menu
            OnLoadEnd();
    } catch (const std::exception& error) {
        // Leads to the connecting screen, which loads the menu again.
        CBaseGame::Instance()->PersistentMenuManager().ShowError(error);
        // Showing the error doesn't settle it: the caller of Init() still gets the exception and
        // can't take the menu for complete.
        throw;
    }
}

void CMainMenu::InitPieces() {
    InitIfThere(cameraPool);
    InitIfThere(clickBlocker);
    InitIfThere(taskbar);
    InitIfThere(trayIconBar);
    InitIfThere(goToController);
    InitIfThere(markerController); // before the pages, which register their badges with it
    InitIfThere(mainMenuManager);
    InitIfThere(particles);
    TakeModelManager();
    InitIfThere(tutorialController);
    InitIfThere(statusBar);
}

// Kept across scene changes, with all models it has loaded.
void CMainMenu::TakeModelManager() {
    // A kept manager was initialised by the menu that made it, so only a new one gets Init().
    // Without a kept one and without a template, modelManager stays null.
    SceneObject* kept = Find::ByName(modelManagerName);
    if (kept)
        modelManager = kept->Get<CMenuModelManager>();
    else if (modelManagerTemplate) {
        SceneObject* made = Instantiate(modelManagerTemplate.Get());
        made->SetName(modelManagerName);
        Scenes::Keep(*made);
        modelManager = made->Get<CMenuModelManager>();
        InitIfThere(modelManager);
    }
}

void CMainMenu::InitPages() {
    if (!mainTabs)
        return;
    // The locks are set after Init() but before Open(), and without animation, so that the tabs
    // are in their final state when the first page opens.
    mainTabs->Init(nullptr, 0);
    mainTabs->LockByChapter(CMainTabs::EPage::Champions, false);
    mainTabs->LockByChapter(CMainTabs::EPage::Arena, false);
    mainTabs->LockPerks();
    mainTabs->Open();
}

// Init() calls this only if the game exists, so Instance() needs no check here. The season manager
// is optional and does.
void CMainMenu::OnLoadEnd() {
    RefreshCanvas();
    Enter();
    Account().OnMainMenuLoadEnd();
    CBaseGame::Instance()->ChurnPrediction().ChurnPredictionCheck();
    CBaseGame::Instance()->Notifications().Refresh();
    if (CSeasonManager* seasons = CBaseGame::Instance()->SeasonManager())
        seasons->FindAndRefreshAllSeasonalObjectsInScene();
}

void CMainMenu::OnUnload() {
    // The fade has to stop first, or its next step would bring back the fog that the next line
    // clears.
    StopRoutine(fogFadeRoutine);
    Render::SetFog(0, 0); // battles have none
    // The manager lives on after this scene, so it gets its models back before the scene goes.
    if (modelManager)
        modelManager->ReturnAll();
    CBaseGame::Instance()->PersistentMenuManager().CloseAllMenus();
    Account().OnMainMenuUnload();
    Leave();
}

void CMainMenu::OnDestroy() {
    // Clears the fog once more, in case the menu is destroyed without OnUnload(). The game may
    // already be gone at this point, hence the check below.
    Render::SetFog(0, 0);
    if (!CBaseGame::IsNull())
        Account().OnMainMenuDestroy();
    Leave();
    CSingleton::OnDestroy();
}

// The system may end an app in the background without another call, so the account is saved on the
// way there.
void CMainMenu::OnPause(bool isPaused) {
    if (isPaused && !CBaseGame::IsNull())
        Account().Save();
}

// CInactivityWatchdog calls this. Each manager closes its own menus only, so both are asked before
// the connecting screen loads.
void CMainMenu::OnInactivityReset() {
    if (mainMenuManager)
        mainMenuManager->CloseAllMenus();
    CBaseGame::Instance()->PersistentMenuManager().CloseAllMenus();
    BattleHost().LoadConnectingScreen();
}

// --- Services for the pages ------------------------------------------------------------------------------------------

void CMainMenu::PlaySound(uint32_t soundId) { CSoundEngine::PlaySound(soundId, &GetObject()); }

void CMainMenu::HideTaskbar(bool hide) {
    if (taskbar)
        taskbar->Hide(hide);
}

void CMainMenu::SetMainMenuVisible(bool visible) {
    if (bgCanvas)
        bgCanvas->SetEnabled(visible);
    if (mainTabs)
        mainTabs->ActivateMainCanvases(visible);
    if (statusBar)
        statusBar->ActivateMainCanvases(visible);
    if (taskbar)
        taskbar->EnableCanvas(visible);
    // The tray icons are told only while the map is the active tab. On another tab they keep the
    // state they have.
    if (mainTabs && mainTabs->ActiveTab() == static_cast<int>(CMainTabs::EPage::Map))
        trayIconBar->OnParentMenuActive(visible);
}

// The fog is a pair: x holds its start and y its end, and an end of 0 means that there is none. A
// new fade replaces a running one and continues from the values reached so far, so the fog doesn't
// jump.
void CMainMenu::FadeFog(float targetStart, float targetEnd) {
    StopRoutine(fogFadeRoutine);
    if (Render::Fog().y <= 0) // no fog yet, so there is nothing to fade from
        return Render::SetFog(targetStart, targetEnd);
    fogFadeRoutine = StartRoutine(DoFadeFog(targetStart, targetEnd));
}

Routine CMainMenu::DoFadeFog(float targetStart, float targetEnd) {
    const Vec2 from = Render::Fog(), change = Vec2{targetStart, targetEnd} - from;
    // t grows by the share of fogFadeTime that each frame takes. With a fogFadeTime of 0.3 and
    // frames of 0.015 seconds, a step adds 0.05, so the fade lasts about 20 frames. If the start
    // goes from 10 to 30, a curve value of 0.5 gives 20.
    for (float t = 0; t < 1; t += Time::Delta() / fogFadeTime) {
        const Vec2 now = from + change * fogFadeCurve.Evaluate(t);
        Render::SetFog(now.x, now.y);
        co_await NextFrame();
    }
    // The loop ends as soon as t reaches 1, without drawing that step. Setting the target here
    // makes the result exact, whatever the frame times were.
    Render::SetFog(targetStart, targetEnd);
}

// Whole pixels for one frame force the canvas to rebuild.
void CMainMenu::RefreshCanvas() {
    MainCanvas()->SetWholePixels(true);
    CTimerExtensionsForBehaviour::Timer(
        *this, [this] { MainCanvas()->SetWholePixels(false); }, 0.000001f);
}

// CMainTabs::OnEscape() ends here when no page can go back. The app quits only from the callback,
// so dismissing the dialog changes nothing.
void CMainMenu::ShowQuitDialog() {
    CBaseGame::Instance()->PersistentMenuManager().Ask(
        [](CUiMenuDialog& dialog) {
            dialog.InitAsTwoButtons([] { App::Quit(); }, "Dialog.Exit.Content")
                .SetHeaderText("Dialog.Exit.Header")
                .SetPositiveButtonText("Menu.Dialog.Yes")
                .SetNegativeButtonText("Menu.Dialog.No")
                .SetPositiveDangerous();
        },
        true);
}
