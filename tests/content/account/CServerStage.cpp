#include "tests/content/account/CServerStage.h"
#include "app/CBaseGame.h"
#include "app/CBattleHost.h"
#include "net/client/CDeviceId.h"
#include "net/client/CServerHits.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "tests/content/account/CStageAccount.h"

DESCRIBE(CServerStage, Component)
    FIELDS(account, goesOn, opened)
END

static CServerHits& Hits() { return CBaseGame::Instance()->ServerHits(); }
static CGameServer& HomeServer() {
    Require(CLocalServer::Running(), "The stage is dark");
    return *CLocalServer::Running();
}

void CServerStage::OnStart() {
    current = this;
    CServerHits& hits = Hits();
    CLocalServer::Stop();
    CLocalServer::SetAccounts(Files::DataFolder() + "/stage.db");
    hits.Init(false);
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
    if (account && !goesOn)
        Change([this](CAccount& own) {
            own = CAccount::New("", 0);
            account->Fill(own);
        });
    Hits().ConnectHit(
        [own = Ref<CServerStage>(this)](const CHitConnectResponse&) {
            if (!own)
                return;
            own->isOpen = true;
            SetBattleHost(std::make_unique<CBattleHost>()); // ads and all else as in the game itself
            own->opened();
        },
        [](EErrorState state) { Log::Error("The stage stays empty: " + EnumName(state)); });
}

void CServerStage::Change(const std::function<void(CAccount&)>& change) {
    HomeServer().Desk().Change(ELoginService::DeviceId, CDeviceId().UserId(), change);
}

void CServerStage::Skip(int64_t seconds) {
    HomeServer().Desk().Skip(seconds);
    Hits().ServerTime.OnTimestampRecieved(Hits().ServerTime.EpochTime() + seconds);
}

void CServerStage::Spoil(const CFault& fault) { HomeServer().Faults().Set({fault}); }
void CServerStage::Delay(int seconds) { Spoil({.fault = EFault::delay, .value = seconds}); }
void CServerStage::Lose() { Spoil({.fault = EFault::close}); }
void CServerStage::Refuse(EErrorState state) {
    Spoil({.fault = EFault::error, .value = static_cast<int64_t>(state), .handled = false});
}
