#include "app/CBaseGame.h"
#include "account/CLocalUserInfo.h"
#include "app/CTimeHandler.h"
#include "app/IBattleHost.h"
#include "app/bundles/CBundleManager.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/settings/CSettings.h"
#include "data/CConfigGameValues.h"
#include "data/CResources.h"
#include "data/records/CConfigScene.h"
#include "engine/seasons/CSeasonManager.h"
#include "net/client/CServerHits.h"
#include "platform/scene/Scenes.h"
#include "pools/CPoolHolder.h"
#include "run/CPersistentPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "server/CLocalServer.h"
#include "services/CShop.h"
#include "services/CSoundEngine.h"

DESCRIBE(CBaseGame, CSingleton<CBaseGame>)
    FIELDS(serverWaitingScreen)
END

CBaseGame::CBaseGame()
    : settings(std::make_unique<CSettings>()), persistentPlayerInfo(std::make_unique<CPersistentPlayerInfo>()),
      shop(std::make_unique<CShop>()) {}
CBaseGame::~CBaseGame() = default;

// The template may bring a component with authored fields; what it leaves out is added plain.
template <class T> static T* Own(SceneObject& object) {
    T* own = object.InChildren<T>(true);
    return own ? own : object.Add<T>();
}

void CBaseGame::Init() {
    gameStartTime = Time::UtcNow();
    IBundleHost::Use(this);
    CSoundEngine::Init();
    CConfigGameValues::Init();
    settings->Init();
    serverHits = Own<CServerHits>(GetObject());
    localUserInfo = CLocalUserInfo::Load();
    localUserInfo->Init();
    // A run of somebody else can't be gone on with.
    localUserInfo->OnNewPlayer += Bind(this, [] { CSaveGameHandler::DeleteSave(CSaveGameHandler::runName); });
    pool = Own<CPoolHolder>(GetObject());
    timeHandler = Own<CTimeHandler>(GetObject());
    bundleManager = Own<CBundleManager>(GetObject());
    bundleManager->Init();
    persistentMenuManager = Own<CMenuManagerPersistent>(GetObject());
    persistentMenuManager->Init();
    seasonManager = Own<CSeasonManager>(GetObject());
    seasonManager->Init({CSeason(ESeason::Christmas, {15, 12}, {5, 1})});
    StartRoutine(CResources::PreloadAsync());
}

ELanguage CBaseGame::GetLanguage() { return CSettings::Global().Language(); }

void CBaseGame::SetActiveServerWaitingScreen(bool state) {
    if (serverWaitingScreen)
        serverWaitingScreen->SetActive(state);
}

bool CBaseGame::EnablesFootsteps() const {
    for (ESceneId id : EnumValues<ESceneId>())
        if (id != ESceneId::None)
            if (const CConfigScene* scene = CResources::GetSceneConfig(id))
                if (scene->sceneName == Scenes::Active().Name())
                    return scene->enableFootstepsDecals;
    return true;
}

void CBaseGame::OnDestroy() {
    IBundleHost::Use(nullptr);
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
