/*
 * Loads the bundles, signs the player in and opens the main menu. Begin runs these steps strictly
 * in order and stops with a logged error if the server can't be reached; the requests after that
 * continue as a chain of callbacks.
 */
#include "tests/content/menu/CMainMenuStart.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CBattleHost.h"
#include "app/CSceneManager.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CLanguageBundleLoader.h"
#include "app/config/CConfigServer.h"
#include "app/settings/CSettings.h"
#include "app/text/CFontAssetMappings.h"
#include "net/client/CServerHits.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CSetTutorialStateRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/core/Log.h"
#include "pools/CPoolHolder.h"

DESCRIBE(CMainMenuStart, CExtendedBehaviour)
    FIELDS(player, bundles)
END

void CMainMenuStart::OnStart() { StartRoutine(Begin()); }

Routine CMainMenuStart::Begin() {
    CBaseGame& game = *CBaseGame::Instance();
    SetBattleHost(std::make_unique<CBattleHost>()); // so that runs return to the main menu
    std::vector<int> wanted;
    for (EBundleId bundle : bundles)
        wanted.push_back(static_cast<int>(bundle));
    // Zero means that the language needs no bundle of its own.
    if (const int letters = CLanguageBundleLoader::GetNeededLanguageBundle())
        wanted.push_back(letters);
    co_await game.BundleManager()->HandleLoadBundles(std::make_shared<CLoadingProgressData>(), wanted);
    // The settings, fonts and pools are told only after the load has finished.
    CSettings::Global().SetLangBundleInited();
    CFontAssetMappings::BundlesReady();
    game.Pool().Init();

    CConfigServer::Instance()->customUid = player;
    CServerHits& hits = game.ServerHits();
    hits.Init(false);
    auto failed = [](EErrorState state) { Log::Error("The player can't sign in: " + EnumName(state)); };
    EErrorState found = EErrorState::None;
    // Capturing by reference works because the routine, and found with it, waits here for the
    // result.
    co_await hits.InitServerIp([&found](EErrorState state) { found = state; });
    if (found != EErrorState::Ok) {
        failed(found);
        co_return;
    }
    const auto enter = [&game](const CUserInfoResponse&) { game.SceneManager().LoadMainMenuFromConnecing(); };
    // The chain is built from its end: connect, then the tutorial state, then the user info, then
    // the menu. The callbacks hold copies of each other, since Begin may be over when the answers
    // arrive.
    const auto learn = [&hits, enter, failed](const CSetTutorialStateResponse&) { hits.UserInfoHit(enter, failed); };
    hits.ConnectHit(
        [&hits, learn, failed](const CHitConnectResponse&) {
            // marks the tutorials as completed
            hits.SetTutorialState(ETutorialState::MenuPerkPhaseCompleted, learn, failed);
        },
        failed);
}
