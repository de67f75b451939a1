/*
 * Sets up the services that live as long as the game and passes app events on to them. The
 * constructor makes the plain objects; Init collects the components, creates the remaining objects
 * and initialises them one after another. Work that may take longer, such as the preload and the
 * store, runs in routines beside it. OnFocus, OnPause and OnDestroy test the members that Init
 * fills, so they can also be called before it has finished.
 */
#include "app/CBaseGame.h"
#include "account/CLocalUserInfo.h"
#include "app/CConnectingScreen.h"
#include "app/CEventSystem.h"
#include "app/CExitAppBehaviour.h"
#include "app/CSceneManager.h"
#include "app/CScreen.h"
#include "app/CTimeHandler.h"
#include "app/IRunningBattle.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CTutorialBundleLoader.h"
#include "app/config/CConfigDebug.h"
#include "app/config/COverridePlayerInfoPreset.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/settings/CSettings.h"
#include "app/text/CSpriteBlackboard.h"
#include "app/widgets/CGameInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CResources.h"
#include "data/records/CConfigScene.h"
#include "engine/CConfigOrwyn.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/seasons/CSeasonManager.h"
#include "net/client/CServerHits.h"
#include "platform/render/ShaderSet.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "platform/services/OnlineCore.h"
#include "platform/sound/Sound.h"
#include "platform/ui/PointerInput.h"
#include "pools/CPoolHolder.h"
#include "run/CPersistentPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "services/CAttribution.h"
#include "services/CChurnPrediction.h"
#include "services/COfferWall.h"
#include "services/CPurchasing.h"
#include "services/CRunOnMainThread.h"
#include "services/CShop.h"
#include "services/CSocialNetwork.h"
#include "services/CSoundEngine.h"
#include "services/TryCallService.h"
#include "services/ads/CAdsManagerVq.h"
#include "services/ads/CInterstitialHandler.h"
#include "services/notifications/CNotificationProviderLocal.h"
#include "services/notifications/CNotificationsVq.h"

DESCRIBE(CBaseGame, CSingleton<CBaseGame>)
    ORDER(200) // is notified of a pause last, so that requests made by the other listeners are still sent
    FIELDS(spriteBlackboard, tutorialLoadoutPresset, debugConsole, shaderCollection)
    ATTRIBUTES(NEEDED(spriteBlackboard))
END

CBaseGame::CBaseGame()
    : socialNetwork(std::make_unique<CSocialNetwork>()),
      persistentPlayerInfo(std::make_unique<CPersistentPlayerInfo>()), settings(std::make_unique<CSettings>()),
      purchasing(std::make_unique<CPurchasing>()), interstitialHandler(std::make_shared<CInterstitialHandler>()),
      tutorialBundleLoader(std::make_unique<CTutorialBundleLoader>()),
      churnPrediction(std::make_unique<CChurnPrediction>()) {}
// Defined here because unique_ptr must see the complete classes to delete them, and the header
// only declares them.
CBaseGame::~CBaseGame() = default;

// Uses the component in the template, if there is one with authored fields; otherwise adds a default one.
template <class T> static T* GetOrAdd(SceneObject& object) {
    // The search includes the children, while a new component is added to the object itself.
    T* own = object.InChildren<T>(true);
    return own ? own : object.Add<T>();
}

// Collects the components of the root. Available from the first line of Init.
void CBaseGame::CollectComponents() {
    SceneObject& object = GetObject();
    pool = GetOrAdd<CPoolHolder>(object);
    bundleManager = GetOrAdd<CBundleManager>(object);
    persistentMenuManager = GetOrAdd<CMenuManagerPersistent>(object);
    sceneManager = GetOrAdd<CSceneManager>(object);
    attribution = GetOrAdd<CAttribution>(object);
    runOnMainThread = GetOrAdd<CRunOnMainThread>(object);
    seasonManager = GetOrAdd<CSeasonManager>(object);
    serverHits = GetOrAdd<CServerHits>(object);
    ads = GetOrAdd<CAdsManagerVq>(object);
    offerWall = GetOrAdd<COfferWall>(object);
    timeHandler = GetOrAdd<CTimeHandler>(object);
    connectingScreen = GetOrAdd<CConnectingScreen>(object);
    // Only looked up, never added: without one in the template it stays empty.
    gameInfo = object.InChildren<CGameInfo>(true);
}

void CBaseGame::Init() {
    // Comes first, so that whatever Init calls can already find the bundle host. OnDestroy takes
    // it back.
    IBundleHost::Use(this);
    CollectComponents();
    CScreen::Init();
    // Only loaded here; its Init follows further down, after the settings, ads, bundles and menus
    // have been set up.
    localUserInfo = CLocalUserInfo::Load();
    shop = std::make_unique<CShop>();
    // Started as a routine, so Init goes on without waiting for the whole preload.
    StartRoutine(CResources::PreloadAsync());
    CSoundEngine::Init();
    CSaveGameHandler::Prepare();
    CConfigGameValues::Init();
    settings->Init();
    if (!CEventSystem::Current())
        Instantiate(Content::Load<CEventSystem>("ui/EventSystem")); // a scene that was opened directly has none
    connectingScreen->Init();
    ads->Initialize();
    notifications = std::make_shared<CNotificationsVq>(
        CNotifications::Providers{std::make_shared<CNotificationProviderLocal>(0.97f, 0.3f, 0.19f, 1.0f)});
    bundleManager->Init();
    persistentMenuManager->Init();
    StartRoutine(InitPurchasing());
    localUserInfo->Init();
    // Another player's run can't be resumed.
    localUserInfo->OnNewPlayer += Bind(this, [] { CSaveGameHandler::DeleteSave(CSaveGameHandler::runName); });
    gameStartTime = Time::UtcNow();
    // The pairs are day and month: the season runs from 15 December to 5 January, across the end
    // of the year.
    seasonManager->Init({CSeason(ESeason::Christmas, {15, 12}, {5, 1})});
    attribution->Init();
    notifications->Init();
    // With UseBundles on, the pool isn't initialised at this point.
    if (!CConfigOrwyn::Instance()->UseBundles)
        pool->Init();
    // The console is created under the root's transform, so it stays when the scene changes.
    if (CConfigDebug::Switches().enableDebugConsole)
        Instantiate(debugConsole.Get(), &GetTransform());
    Scenes::ActiveChanged().Add(Bind<&CBaseGame::SceneManagerOnActiveSceneChanged>(this));
}

// The store needs the online services, and waits for them itself.
Routine CBaseGame::InitPurchasing() {
    TryCallService<OnlineCore>([](OnlineCore& core) { core.Start(); });
    // By the next frame Init, which starts this routine, has returned, so the store is set up
    // after everything else there.
    co_await NextFrame();
    purchasing->Init();
}

// A scene that was opened directly runs without server and account until the main menu or the connecting screen is
// loaded.
void CBaseGame::SceneManagerOnActiveSceneChanged(Scene* previous, Scene* next) {
    auto startsGame = [](const Scene* scene) {
        // Either scene can be null, which counts as not starting the game.
        return scene && (scene->Name() == "_MainMenu" || scene->Name() == "_ConnectingScreen");
    };
    // Once true it is left alone, so later scenes can't switch it back. The previous scene is
    // tested too, because the first one may have become active before Init added this handler: on
    // a change from _MainMenu to a level, only previous shows how the game was started.
    if (!ConnectingScreenPassed)
        ConnectingScreenPassed = startsGame(previous) || startsGame(next);
}

void CBaseGame::InitializeAdsProvider(const std::string& userId) {
    // The offer wall and the ad providers get the same user id. Init can't do this, since the id
    // isn't known there; it only prepares the ads.
    offerWall->Init(userId);
    ads->InitializeAdProviders(userId, ads->MakeProviders());
}
void CBaseGame::TryPermitNotifications() {
    // Needs the notifications made by Init. The request runs as a routine, so the answer isn't
    // known when this returns.
    if (!notifications->IsAuthorized())
        StartRoutine(notifications->RequestPermission());
}

void CBaseGame::LoadShaderVariants() {
    // The flag is set before the load, so later calls return at once, even if the first one got no
    // shader set.
    if (std::exchange(shadersLoaded, true))
        return;
    if (auto* shaders = bundleManager->LoadItem<ShaderSet>(shaderCollection, EBundleCacheType::Persistent))
        shaders->WarmUp();
}

ELanguage CBaseGame::GetLanguage() { return CSettings::Global().Language(); }

bool CBaseGame::EnablesFootsteps() const {
    const CConfigScene* scene = sceneManager->ActiveScene();
    return !scene || scene->enableFootstepsDecals;
}

// --- App events ------------------------------------------------------------------------------------------------------

void CBaseGame::ExitApp() {
    IRunningBattle::SaveCurrent(); // the battle is destroyed before the game closes
    // The exit runs on an object of its own, kept across scene changes, so that unloading a scene
    // doesn't cut it short.
    SceneObject& exit = SceneObject::Create("ExitApp");
    Scenes::Keep(exit);
    exit.Add<CExitAppBehaviour>()->ExitApp();
}

void CBaseGame::OnFocus(bool hasFocus) {
    // The focus can change before Init has created the notifications.
    if (notifications)
        notifications->OnApplicationFocus(hasFocus);
}
void CBaseGame::OnPause(bool isPaused) {
    CSettings::Global().RefreshMaxFramerate();
    // An ordinary pause leaves the hits alone. While quitting, they are finished here, and the
    // ORDER above matters: the other listeners have made their last requests by now.
    if (isPaused && App::IsQuitting() && serverHits)
        serverHits->Finish();
}

void CBaseGame::OnQuit() {
    CSingleton::OnQuit();
    Sound::StopAll();
}

void CBaseGame::OnDestroy() {
    // Must name the same method and object as in Init, since the binding is built anew and has to
    // match the one that was added.
    Scenes::ActiveChanged().Remove(Bind<&CBaseGame::SceneManagerOnActiveSceneChanged>(this));
    IBundleHost::Use(nullptr);
    OnFocus(false); // a window can be closed while it is focused
    // Empty if the root is destroyed before Init has loaded it. Saved while the members still
    // exist, before the base class cleans up.
    if (localUserInfo)
        localUserInfo->Save();
    CSingleton::OnDestroy();
}

void CBaseGame::ShowRestartDialog(std::string_view textKey, int argument, std::string_view buttonKey) {
    // The dialog may be shown after this method has returned, when the text behind the views could
    // be gone, so the lambda keeps its own strings.
    std::string text(textKey), button(buttonKey);
    auto show = [=](CUiMenuDialog& dialog) {
        // Looks up the instance when the button is pressed, instead of holding a pointer to this
        // object from the time of the call.
        dialog.InitAsOneButton([] { CBaseGame::Instance()->SceneManager().LoadConnectingScreen(); }, text, {argument})
            .SetConfirmButtonText(button);
    };
    constexpr bool closesCurrentMenu = true;
    persistentMenuManager->Ask(std::move(show), closesCurrentMenu);
}

void CBaseGame::ShowDialog(std::string_view textKey) {
    persistentMenuManager->Ask(
        [text = std::string(textKey)](CUiMenuDialog& dialog) { dialog.InitAsOneButton(nullptr, text); });
}
