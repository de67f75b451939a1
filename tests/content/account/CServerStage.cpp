/*
 * Runs the local server on an accounts file of its own and signs the game in. OnStart sets up the
 * server and, once the address request has returned, SignIn prepares the account, connects and
 * fires `opened`. After that, Change edits the account at the server, and the client learns of it
 * with the next record, which Fetch or LoadMenu requests. Delay, Lose and Refuse plant a fault for
 * a request.
 */
#include "tests/content/account/CServerStage.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CBattleHost.h"
#include "app/CSceneManager.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CLanguageBundleLoader.h"
#include "app/settings/CSettings.h"
#include "app/text/CFontAssetMappings.h"
#include "data/ids/EBundleId.h"
#include "net/client/CDeviceId.h"
#include "net/client/CServerHits.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/core/Log.h"
#include "platform/scene/Scenes.h"
#include "platform/storage/Files.h"
#include "pools/CPoolHolder.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "tests/content/account/CStageAccount.h"

DESCRIBE(CServerStage, Component)
    FIELDS(account, goesOn, opened)
    HANDLERS(button_Delay, button_Lose, button_Refuse)
END

static CGameServer& HomeServer() {
    // Change, Skip and the faults pass through here, so calling them without a running server
    // fails with this message instead of on a null pointer.
    Require(CLocalServer::Running(), "The stage is dark");
    return *CLocalServer::Running();
}

void CServerStage::OnStart() {
    current = this;
    CServerHits& hits = Hits();
    // Stopped before its accounts file is switched, and both happen before the client is
    // initialised.
    CLocalServer::Stop();
    CLocalServer::SetAccounts(Files::DataFolder() + "/stage.db");
    hits.Init(false);
    // The routine belongs to `hits` and can outlast this object, so the callback holds a Ref and
    // checks it before signing in.
    hits.StartRoutine(hits.InitServerIp([own = Ref<CServerStage>(this)](EErrorState) {
        if (own)
            own->SignIn();
    }));
}

void CServerStage::OnDestroy() {
    SetBattleHost(nullptr);
    CLocalServer::Stop();
}

void CServerStage::SignIn() {
    if (account)
        Change([this](CAccount& own) {
            // Leaves just this change; the connection below is still made, with the account as it
            // is. An account without a battle is built anew even if goesOn is set.
            if (goesOn && own.lastBattleId > 0)
                return;
            // Starting from a new account keeps remains of the last demonstration from showing
            // through where Fill sets nothing.
            own = CAccount::New("", 0);
            account->Fill(own);
            Account().OnError(EErrorState::InternalHitError); // what the phone knows is somebody else's
        });
    Hits().ConnectHit(
        [own = Ref<CServerStage>(this)](const CHitConnectResponse&) {
            if (!own)
                return;
            // The flag and the battle host are set before `opened`, because its listeners may use
            // both at once.
            own->isOpen = true;
            SetBattleHost(std::make_unique<CBattleHost>()); // ads and all else as in the game itself
            own->opened();
        },
        [](EErrorState state) { Log::Error("The stage stays empty: " + EnumName(state)); });
}

// Callers capture local variables by reference and read them right afterwards, so `change` has to
// run before this returns.
void CServerStage::Change(const std::function<void(CAccount&)>& change) {
    HomeServer().Desk().Change(ELoginService::DeviceId, CDeviceId().UserId(), change);
}

void CServerStage::Fetch() {
    Hits().UserInfoHit([](const CUserInfoResponse&) {}, &CServerHits::ShowError);
}

void CServerStage::OpenMenu(const std::function<void(CAccount&)>& prepare) {
    // Otherwise the scene change would destroy this object, and OnDestroy would stop the server
    // under the menu.
    Scenes::Keep(GetObject());
    Change([&prepare](CAccount& own) {
        own.bonusPackTime = ServerNow() + 24 * 60 * 60; // nothing covers what is shown
        own.info.avalibleSpecialOffers.clear();
        // Runs last, so a demonstration can override the two settings above.
        prepare(own);
    });
    StartRoutine(LoadMenu());
}

Routine CServerStage::LoadMenu() {
    CBaseGame& game = *CBaseGame::Instance();
    std::vector<int> bundles;
    for (EBundleId bundle :
         {EBundleId::MainMenuCore, EBundleId::Equpment, EBundleId::TutorialCore, EBundleId::OrwynEngine})
        bundles.push_back(static_cast<int>(bundle));
    // Zero means that no further bundle is needed for the language.
    if (const int letters = CLanguageBundleLoader::GetNeededLanguageBundle())
        bundles.push_back(letters);
    co_await game.BundleManager()->HandleLoadBundles(std::make_shared<CLoadingProgressData>(), bundles);
    CSettings::Global().SetLangBundleInited();
    CFontAssetMappings::BundlesReady();
    game.Pool().Init();
    // The menu is loaded from the response, so it starts with the account that OpenMenu has
    // prepared. If the request fails, the error is shown and no menu is loaded.
    Hits().UserInfoHit(
        [](const CUserInfoResponse&) { CBaseGame::Instance()->SceneManager().LoadMainMenuFromConnecing(); },
        &CServerHits::ShowError);
}

void CServerStage::Skip(int64_t seconds) {
    HomeServer().Desk().Skip(seconds);
    // The client's clock moves by the same amount as the server's. If one moved alone, countdowns
    // would disagree with what the server accepts.
    Hits().ServerTime.OnTimestampRecieved(Hits().ServerTime.EpochTime() + seconds);
}

void CServerStage::PlayRun(CEndBattleRequest run, EArenaEvent event, std::function<void()> then) {
    Hits().StartBattleRequestHit(
        run.chapter, false, Account().loadout.GetEquipmentForBattle(), false, event,
        [run = std::move(run), then = std::move(then)](const CStartBattleResponse& started) mutable {
            // The id exists only once the server has started the battle, so the end request is
            // sent from within this response. If either request fails, the error is shown and
            // `then` isn't called.
            run.battleId = started.battleId;
            Hits().EndBattleRequestHit(
                run, [then](const CEndBattleResponse&) { then(); }, &CServerHits::ShowError);
        },
        &CServerHits::ShowError);
}

void CServerStage::Spoil(const CFault& fault) { HomeServer().Faults().Set({fault}); }
void CServerStage::Delay(int seconds) { Spoil({.fault = EFault::delay, .value = seconds}); }
void CServerStage::Lose() { Spoil({.fault = EFault::close}); }
void CServerStage::Refuse(EErrorState state) {
    // The state travels as the plain number in `value`.
    Spoil({.fault = EFault::error, .value = static_cast<int64_t>(state), .handled = false});
}
