/*
 * Runs a game server inside the demonstration and signs the client in to it. OnStart launches the
 * server, SignIn prepares the stored account and connects, and opened then tells the scene that it
 * can begin. Other scenes' code can afterwards change the account on the server, move time
 * forward, play runs without a battle or inject faults. Changes made through Change reach the
 * client with a later request, such as Fetch.
 */
#include "tests/content/account/CDemoServer.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CBattleHost.h"
#include "app/CSceneManager.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CLanguageBundleLoader.h"
#include "app/settings/CSettings.h"
#include "app/text/CFontAssetMappings.h"
#include "data/CConfigStaticBasicValues.h"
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
#include "tests/content/account/CDemoAccount.h"

DESCRIBE(CDemoServer, Component)
    FIELDS(account, keepsAccount, opened)
    HANDLERS(button_Delay, button_Lose, button_Refuse)
END

static CGameServer& LocalServer() {
    // For callers that can't work without the server; EnsureEnergy checks for itself, because it
    // may also be called when none is running.
    Require(CLocalServer::Running(), "The local server isn't running");
    return *CLocalServer::Running();
}

void CDemoServer::OnStart() {
    current = this;
    CServerHits& hits = Hits();
    // A server left from before is stopped before the file of accounts is chosen and the client is
    // initialised.
    CLocalServer::Stop();
    CLocalServer::SetAccounts(Files::DataFolder() + "/stage.db");
    hits.Init(false);
    hits.StartRoutine(hits.InitServerIp([own = Ref<CDemoServer>(this)](EErrorState) {
        if (own)
            own->SignIn();
    }));
}

void CDemoServer::OnDestroy() {
    // The battle host and the local server are global and would otherwise outlive this component.
    SetBattleHost(nullptr);
    CLocalServer::Stop();
}

void CDemoServer::SignIn() {
    // Without an authored account the stored one is used as it is. With one, it is rebuilt at each
    // start, unless keepsAccount is set and a battle has already been started.
    if (account)
        Change([this](CAccount& own) {
            if (keepsAccount && own.lastBattleId > 0)
                return;
            own = CAccount::New("", 0);
            account->Fill(own);
            Account().OnError(EErrorState::InternalHitError); // resets the client, which may still hold another account
        });
    Hits().ConnectHit(
        [own = Ref<CDemoServer>(this)](const CHitConnectResponse&) {
            // The component may be destroyed before the answer arrives. isOpen and the host are
            // set before opened is raised, so its listeners find both ready.
            if (!own)
                return;
            own->isOpen = true;
            SetBattleHost(std::make_unique<CBattleHost>()); // ads and everything else as in the game
            own->opened();
        },
        [](EErrorState state) { Log::Error("The demonstration can't sign in: " + EnumName(state)); });
}

void CDemoServer::Change(const std::function<void(CAccount&)>& change) {
    // Picks the account that belongs to this device's id, the same login that the demonstration
    // uses.
    LocalServer().Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(), change);
}

void CDemoServer::Fetch() {
    Hits().UserInfoHit([](const CUserInfoResponse&) {}, &CServerHits::ShowError);
}

void CDemoServer::OpenMenu(const std::function<void(CAccount&)>& prepare) {
    // Keeps this object, and with it the server, alive when the menu's scene replaces the current
    // one.
    Scenes::Keep(GetObject());
    Change([&prepare](CAccount& own) {
        own.bonusPackTime = ServerNow() + 24 * 60 * 60; // keeps offers from covering the menu
        own.info.avalibleSpecialOffers.clear();
        // Runs after the defaults above, so a caller can put offers back.
        prepare(own);
    });
    StartRoutine(LoadMenu());
}

Routine CDemoServer::LoadMenu() {
    CBaseGame& game = *CBaseGame::Instance();
    std::vector<int> bundles;
    for (EBundleId bundle :
         {EBundleId::MainMenuCore, EBundleId::Equpment, EBundleId::TutorialCore, EBundleId::OrwynEngine})
        bundles.push_back(static_cast<int>(bundle));
    // 0 means that the language needs no bundle of its own.
    if (const int letters = CLanguageBundleLoader::GetNeededLanguageBundle())
        bundles.push_back(letters);
    // Fonts and pools are set up after the bundles have loaded. The menu opens last, once the
    // account has been received.
    co_await game.BundleManager()->HandleLoadBundles(std::make_shared<CLoadingProgressData>(), bundles);
    CSettings::Global().SetLangBundleInited();
    CFontAssetMappings::BundlesReady();
    game.Pool().Init();
    Hits().UserInfoHit(
        [](const CUserInfoResponse&) { CBaseGame::Instance()->SceneManager().LoadMainMenuFromConnecing(); },
        &CServerHits::ShowError);
}

void CDemoServer::Skip(int64_t seconds) {
    // Server and client clocks move by the same amount; moving one alone would make timers
    // disagree with the server by the skipped seconds.
    LocalServer().Dispatcher().Skip(seconds);
    Hits().ServerTime.OnTimestampRecieved(Hits().ServerTime.EpochTime() + seconds);
}

void CDemoServer::EnsureEnergy() {
    if (CLocalServer::Running())
        Change([](CAccount& own) {
            // Raises the energy to the price of one game and never lowers it: more than that is
            // kept.
            own.info.energy = std::max(own.info.energy, CConfigStaticBasicValues::costEnergyPerGame);
        });
}

void CDemoServer::PlayRun(CEndBattleRequest run, EArenaEvent event, std::function<void()> then) {
    EnsureEnergy();
    Hits().StartBattleRequestHit(
        run.chapter, false, Account().loadout.GetEquipmentForBattle(), false, event,
        [run = std::move(run), then = std::move(then)](const CStartBattleResponse& started) mutable {
            run.battleId = started.battleId;
            Hits().EndBattleRequestHit(
                run, [then](const CEndBattleResponse&) { then(); }, &CServerHits::ShowError);
        },
        &CServerHits::ShowError);
}

void CDemoServer::AddFault(const CFault& fault) { LocalServer().Faults().Set({fault}); }
void CDemoServer::Delay(int seconds) { AddFault({.fault = EFault::delay, .value = seconds}); }
void CDemoServer::Lose() { AddFault({.fault = EFault::close}); }
void CDemoServer::Refuse(EErrorState state) {
    // The error to be reported travels as the number of its enum value.
    AddFault({.fault = EFault::error, .value = static_cast<int64_t>(state), .handled = false});
}
