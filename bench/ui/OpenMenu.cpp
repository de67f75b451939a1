/*
 * Brings the main menu into a settled state for the benchmarks. The account is filled either
 * directly from a made-up record or by a login at the local server, and both ways end in LoadMenu.
 * App::Reset is left to the callers.
 */
#include "bench/ui/OpenMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "bench/Await.h"
#include "data/TutorialSteps.h"
#include "data/ids/EChapterId.h"
#include "menus/main/CInactivityWatchdog.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "net/client/CDeviceId.h"
#include "net/client/CServerHits.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"

void Run(int frames) {
    for (int frame = 0; frame < frames; frame++)
        App::Step(1 / 60.0f);
}

static const std::vector bundles{EBundleId::MainMenuCore, EBundleId::Equpment, EBundleId::TutorialCore};

static CMainTabs& LoadMenu() {
    // Set after the record or the login has filled the account, and before the scene loads, so the
    // menu starts with the tutorial at its last step.
    Account().tutorialState = tutorialSteps.back();
    Scenes::Load("_MainMenu");
    AwaitRecords();
    Run(400); // until all models are loaded
    // it would leave the idle menu
    CMainMenu::Instance()->Get<CInactivityWatchdog>()->SetEnabled(false);
    return *CMainMenu::Instance()->MainTabs();
}

CMainTabs& OpenMenu(const std::function<void(CTransportUserInfo&)>& change) {
    LoadBundles(bundles);
    CTransportUserInfo record;
    record.identificationId = "player";
    record.playerProgress = {EChapterId::Chapter12, EChapterId::Chapter12, 4};
    record.selectedChampion = EChampionId::Champ1YoungPriest;
    // Runs after the defaults are set, so a caller can override them as well as add to them.
    if (change)
        change(record);
    Account().OnUserInfo(record);
    return LoadMenu();
}

void SignIn(const std::function<void(CAccount&)>& prepare) {
    CServerHits& hits = CBaseGame::Instance()->ServerHits();
    // Empty until the server answers, which keeps "no answer yet" apart from both success and
    // failure.
    std::optional<EErrorState> answer;
    hits.Init(false);
    hits.StartRoutine(hits.InitServerIp([&](EErrorState) {
        // The account is changed before ConnectHit, so the login already works with the prepared
        // state.
        if (prepare)
            CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(), prepare);
        hits.ConnectHit([&](const CHitConnectResponse&) { answer = EErrorState::Ok; },
                        [&](EErrorState error) { answer = error; });
    }));
    // Also keeps answer and prepare in scope while the callbacks, which hold references to them,
    // are pending.
    Await([&] { return answer.has_value(); });
    Require(answer == EErrorState::Ok, "The server has refused the login");
}

CMainTabs& OpenSignedIn() {
    LoadBundles(bundles);
    SignIn([](CAccount& own) { own.MakeAdvanced(); });
    return LoadMenu();
}
