#include "app/CBaseGame.h"
#include "account/CLocalUserInfo.h"
#include "app/CSceneManager.h"
#include "app/CScreen.h"
#include "app/CTimeHandler.h"
#include "app/IBattleHost.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CTutorialBundleLoader.h"
#include "app/config/COverridePlayerInfoPreset.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/settings/CSettings.h"
#include "data/CConfigGameValues.h"
#include "data/CResources.h"
#include "data/records/CConfigScene.h"
#include "engine/seasons/CSeasonManager.h"
#include "net/client/CServerHits.h"
#include "platform/scene/App.h"
#include "pools/CPoolHolder.h"
#include "run/CPersistentPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "server/CLocalServer.h"
#include "services/CAttribution.h"
#include "services/CChurnPrediction.h"
#include "services/COfferWall.h"
#include "services/CPurchasing.h"
#include "services/CRunOnMainThread.h"
#include "services/CShop.h"
#include "services/CSocialNetwork.h"
#include "services/CSoundEngine.h"
#include "services/ads/CAdsManagerVq.h"
#include "services/ads/CInterstitialHandler.h"
#include "services/notifications/CNotificationProviderLocal.h"
#include "services/notifications/CNotificationsVq.h"

DESCRIBE(CBaseGame, CSingleton<CBaseGame>)
    FIELDS(serverWaitingScreen, tutorialLoadoutPresset)
END

CBaseGame::CBaseGame()
    : socialNetwork(std::make_unique<CSocialNetwork>()),
      persistentPlayerInfo(std::make_unique<CPersistentPlayerInfo>()), settings(std::make_unique<CSettings>()),
      purchasing(std::make_unique<CPurchasing>()), interstitialHandler(std::make_shared<CInterstitialHandler>()),
      tutorialBundleLoader(std::make_unique<CTutorialBundleLoader>()),
      churnPrediction(std::make_unique<CChurnPrediction>()) {}
CBaseGame::~CBaseGame() = default;

// The template may bring a component with authored fields; what it leaves out is added plain.
template <class T> static T* Own(SceneObject& object) {
    T* own = object.InChildren<T>(true);
    return own ? own : object.Add<T>();
}

void CBaseGame::Init() {
    IBundleHost::Use(this);
    CScreen::Init();
    localUserInfo = CLocalUserInfo::Load();
    shop = std::make_unique<CShop>();
    StartRoutine(CResources::PreloadAsync());
    CSoundEngine::Init();
    CConfigGameValues::Init();
    settings->Init();
    runOnMainThread = Own<CRunOnMainThread>(GetObject());
    sceneManager = Own<CSceneManager>(GetObject());
    pool = Own<CPoolHolder>(GetObject());
    serverHits = Own<CServerHits>(GetObject());
    ads = Own<CAdsManagerVq>(GetObject());
    ads->Initialize();
    offerWall = Own<COfferWall>(GetObject());
    timeHandler = Own<CTimeHandler>(GetObject());
    notifications = std::make_shared<CNotificationsVq>(
        CNotifications::Providers{std::make_shared<CNotificationProviderLocal>(0.97f, 0.3f, 0.19f, 1.0f)});
    bundleManager = Own<CBundleManager>(GetObject());
    bundleManager->Init();
    persistentMenuManager = Own<CMenuManagerPersistent>(GetObject());
    persistentMenuManager->Init();
    localUserInfo->Init();
    // A run of somebody else can't be gone on with.
    localUserInfo->OnNewPlayer += Bind(this, [] { CSaveGameHandler::DeleteSave(CSaveGameHandler::runName); });
    gameStartTime = Time::UtcNow();
    seasonManager = Own<CSeasonManager>(GetObject());
    seasonManager->Init({CSeason(ESeason::Christmas, {15, 12}, {5, 1})});
    attribution = Own<CAttribution>(GetObject());
    attribution->Init();
    notifications->Init();
}

void CBaseGame::InitializeAdsProvider(const std::string& userId) {
    offerWall->Init(userId);
    ads->InitializeAdProviders(userId, ads->MakeProviders());
}
void CBaseGame::TryPermitNotifications() {
    if (!notifications->IsAuthorized())
        StartRoutine(notifications->RequestPermission());
}
void CBaseGame::OnFocus(bool hasFocus) {
    if (notifications)
        notifications->OnApplicationFocus(hasFocus);
}
void CBaseGame::LoadShaderVariants() {}
void CBaseGame::ExitApp() { App::Quit(); }

void CBaseGame::SetActiveServerWaitingScreen(bool state) {
    if (serverWaitingScreen)
        serverWaitingScreen->SetActive(state);
}

ELanguage CBaseGame::GetLanguage() { return CSettings::Global().Language(); }

bool CBaseGame::EnablesFootsteps() const {
    const CConfigScene* scene = sceneManager->ActiveScene();
    return !scene || scene->enableFootstepsDecals;
}

void CBaseGame::OnDestroy() {
    IBundleHost::Use(nullptr);
    OnFocus(false); // a window can be closed while it has the focus
    if (localUserInfo)
        localUserInfo->Save();
    CLocalServer::Stop();
    CSingleton::OnDestroy();
}

void CBaseGame::ShowRestartDialog(std::string_view textKey, int argument, std::string_view buttonKey) {
    std::string text(textKey), button(buttonKey);
    persistentMenuManager->Ask([=](CUiMenuDialog& dialog) {
        dialog.InitAsOneButton([] { BattleHost().LoadConnectingScreen(); }, text, {argument})
            .SetConfirmButtonText(button);
    });
}
