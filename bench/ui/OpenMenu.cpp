#include "bench/ui/OpenMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "app/config/CConfigServer.h"
#include "data/ids/EBundleId.h"
#include "menus/main/CInactivityWatchdog.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "net/client/CServerHits.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "platform/storage/Files.h"
#include <filesystem>
#include <thread>

void Run(int frames) {
    for (int frame = 0; frame < frames; frame++)
        App::Step(1 / 60.0f);
}

void Await(const std::function<bool()>& done) {
    while (!done()) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        Run(1);
    }
}

static void LoadBundles() {
    App::Reset();
    CBaseGame& game = *CBaseGame::Instance();
    auto progress = std::make_shared<CLoadingProgressData>();
    game.StartRoutine(game.BundleManager()->HandleLoadBundles(progress, {static_cast<int>(EBundleId::MainMenuCore),
                                                                         static_cast<int>(EBundleId::Equpment),
                                                                         static_cast<int>(EBundleId::TutorialCore)}));
    Await([&] { return progress->BundleUnpackSuccess; });
}

static CMainTabs& LoadMenu() {
    Scenes::Load("_MainMenu");
    Run(400);                                                             // until all models are there
    CMainMenu::Instance()->Get<CInactivityWatchdog>()->SetEnabled(false); // an evening passes in a minute
    return static_cast<CMainTabs&>(*CMainMenu::Instance()->MainTabs());
}

CMainTabs& OpenMenu(const std::function<void(CTransportUserInfo&)>& change) {
    LoadBundles();
    CTransportUserInfo record;
    record.identificationId = "hunter";
    record.playerProgress = {EChapterId::Chapter12, EChapterId::Chapter12, 4};
    record.selectedChampion = EChampionId::Champ1YoungPriest;
    if (change)
        change(record);
    Account().OnUserInfo(record);
    return LoadMenu();
}

CMainTabs& OpenSignedIn() {
    Files::SetDataFolder((std::filesystem::temp_directory_path() / "vandrel-bench").string());
    LoadBundles();
    CConfigServer::Instance()->likeABossPlayer = true;
    CServerHits& hits = CBaseGame::Instance()->ServerHits();
    bool isSignedIn = false;
    hits.Init(false);
    hits.StartRoutine(hits.InitServerIp([&](EErrorState) {
        hits.ConnectHit([&](const CHitConnectResponse&) { isSignedIn = true; }, [](EErrorState) {});
    }));
    Await([&] { return isSignedIn; });
    return LoadMenu();
}
