/*
 * Carries the game's requests to the server and its answers back. A request passes through Send,
 * which puts a token refresh in front of it when the last response is too old, and then waits in
 * CServerClient, which OnUpdate drives. Connect and user info responses both end in TakeUserInfo,
 * which sets the server clock and the local account before the listeners run. CHost works the
 * other way and lets the client open dialogs or the waiting screen. Init must have run before the
 * first Send; running it again replaces the client.
 */
#include "net/client/CServerHits.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/config/CConfigServer.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/settings/CSettings.h"
#include "data/CVersionAsset.h"
#include "engine/CPlatform.h"
#include "net/client/AddHitBase.h"
#include "net/client/CDeviceId.h"
#include "net/client/CPendingRequest.h"
#include "net/client/CServerClient.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CPlayerDeleteRequest.h"
#include "net/hits/CRefreshTokenRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/records/CUnknownRecords.h"
#include "net/wire/CBaseRequestData.h"
#include "net/wire/CServerData.h"
#include "platform/text/Text.h"
#include "server/CLocalServer.h"
#include "services/CAnalytics.h"
#include "services/CSmartSegmentation.h"
#include "services/signin/CGooglePlay.h"
#include <thread>

DESCRIBE(CServerHits, CExtendedBehaviourBase)
END

CServerHits& Hits() { return CBaseGame::Instance()->ServerHits(); }

// Counted from the last response, not from when the token was issued. After a response at 12:00, a
// request at 12:18 still goes straight to the client, and one at 12:19 refreshes the token first.
constexpr auto tokenLasts = std::chrono::minutes(18);

// Connects the request queue to the game.
class CServerHits::CHost final : public IServerClientHost {
public:
    explicit CHost(CServerHits& owner) : owner(owner) {}

    void ShowWaitingScreen() override {
        if (!owner.mustRestart) // otherwise it would cover the dialog that restarts the game
            SetWaitingScreen(true);
    }
    void HideWaitingScreen() override { SetWaitingScreen(false); }
    // The flag is set before the dialog opens, so that a later ShowWaitingScreen is ignored. The
    // other handlers that set it keep the same order.
    void ShowPlayerBan(EBanType type, int64_t expirationTime) override {
        owner.mustRestart = true;
        CServerHits::ShowPlayerBan(type, expirationTime);
    }
    void ShowSessionExpired() override {
        owner.mustRestart = true;
        CServerHits::ShowSessionExpired();
    }
    void ShowBadVersion() override {
        owner.mustRestart = true;
        CServerHits::ShowBadVersion();
    }
    void ShowError(EErrorState state) override {
        owner.mustRestart = true;
        CServerHits::ShowError(state);
    }
    void OnCommunicationError(EErrorState state) override { owner.CallOnCommunicationError(state); }
    // Folds two callbacks into one three-way answer: true for up, false for down, empty if the
    // status couldn't be found out, whatever the cause.
    void GetServerStatus(std::function<void(std::optional<bool>)> answered) override {
        owner.GetServerStatus([answered](bool isUp) { answered(isUp); }, [answered](bool) { answered({}); });
    }
    void ServerHitLatency(int milliseconds) override { CAnalytics::ServerHitLatency(milliseconds); }
    void LogServerError(std::string_view message) override { CAnalytics::LogServerError(message); }

private:
    static void SetWaitingScreen(bool state) {
        CBaseGame::Instance()->PersistentMenuManager().SetActiveServerWaitingScreen(state);
    }

    CServerHits& owner;
};

// --- Server time -----------------------------------------------------------------------------------------------------

static double TimeInBackground() { return Time::WallSinceStart() - Time::ForegroundSinceStart(); }
static double lastTimeInBackground = 0; // total time in the background, up to the last frame

// Seconds since the response that is being handled arrived: it may have been before the phone went to sleep.
static double AgeOfResponse() {
    constexpr float shortestSleep = 5; // shorter gaps are just long frames
    // If the total grew from 100 to 700 seconds since the last frame, the response is taken to be
    // 600 seconds old; a growth of 3 seconds counts as 0.
    const double slept = TimeInBackground() - lastTimeInBackground;
    return slept > shortestSleep ? slept : 0;
}

// Dates the timestamp back by the sleep, or the clock would run late by that much. A timestamp of
// 1000 handled at local second 900, after 600 seconds of sleep, is stored with local time 300, and
// EpochTime gives 1000 + (900 - 300) = 1600.
void CServerHits::CServerTime::OnTimestampRecieved(int64_t timestamp) {
    lastServerTimestamp = timestamp;
    timestampRecieveLocalTime = Time::WallSinceStart() - AgeOfResponse();
    Received = true;
}

// Uses wall time, because the server's clock goes on while the app is in the background. Before
// the first timestamp both fields are 0 and the result is just the seconds since the start.
int64_t CServerHits::CServerTime::EpochTime() const {
    return lastServerTimestamp + static_cast<int64_t>(Time::WallSinceStart() - timestampRecieveLocalTime);
}

TimePoint CServerHits::CServerTime::UtcTime() const { return TimePoint(std::chrono::seconds(EpochTime())); }

// --- Signing in ------------------------------------------------------------------------------------------------------

CServerHits::CServerHits() : host(std::make_unique<CHost>(*this)) {}
CServerHits::~CServerHits() = default;

// Can be called again to start over: assigning serverClient destroys the last client together with
// its queue. Version and platform are static request data and are set before the new client is
// built. The result is always true.
bool CServerHits::Init(bool forceServiceAuth) {
    CBaseRequestData::SetVersion(CVersionAsset::Instance()->MajorVersion());
    CBaseRequestData::SetIsAndroid(CPlatform::IsAndroidPlatform);
    InitAuthService(forceServiceAuth);
    const CConfigServer& config = *CConfigServer::Instance();
    serverClient = std::make_unique<CServerClient>(*host, config.doCrypt, config.serverType);
    host->HideWaitingScreen(); // a request of the last client may have shown it
    mustRestart = false;
    return true;
}

void CServerHits::DropWaiting() {
    if (serverClient)
        serverClient->DropWaiting();
}

// Uses the sign-in service once the player has chosen it, otherwise the device id.
void CServerHits::InitAuthService(bool forceServiceAuth) {
    const bool isLogin = forceServiceAuth || CSettings::UseAuthorizationService();
    // A provider of the right type is kept. With a device id in place, forceServiceAuth replaces
    // it with CGooglePlay; a later call without it goes back to the device id unless the setting
    // is on.
    if (authService && authService->Type() == (isLogin ? ELoginService::GooglePlay : ELoginService::DeviceId))
        return;
    if (isLogin)
        SetAuthServiceRaw(std::make_unique<CGooglePlay>());
    else
        SetAuthServiceRaw(std::make_unique<CDeviceId>());
}

void CServerHits::SetAuthServiceRaw(std::unique_ptr<IAuthorizationService> service) {
    authService = std::move(service);
    Log::Info("New auth set to " + (authService ? EnumName(authService->Type()) : "none") + " at " +
              ToText(static_cast<float>(Time::ForegroundSinceStart())));
}

bool CServerHits::IsConnected() const { return !CBaseRequestData::Token().value_or("").empty(); }
int CServerHits::HitsInQueue() const {
    return serverClient ? serverClient->QueueSize() + CPendingRequest::Ending() : 0;
}
int CServerHits::ProcessingHits() const { return serverClient ? serverClient->ProcessingHits() : 0; }
void CServerHits::DeleteCommToken() { CBaseRequestData::SetToken({}); }

void CServerHits::OnUpdate() {
    if (serverClient)
        serverClient->Update();
    // Must follow the client's update, because callbacks that run there compare against the last
    // frame's value in AgeOfResponse. Stored earlier, it would make every sleep look like 0
    // seconds.
    lastTimeInBackground = TimeInBackground();
    SendQueued();
    if (authService)
        authService->CustomUpdate();
}

// Requests that are left after a connection error are normally sent with the next one. But if no dialog is open, the
// player may be waiting for just these: send them after a while.
void CServerHits::SendQueued() {
    constexpr float maxWait = 2;
    // A request that ends in this frame may open a dialog, which the waiting screen would cover.
    const bool hasDialog = CPendingRequest::Ending() > 0 || CBaseGame::Instance()->PersistentMenuManager().IsActive();
    // Restarts the wait while the queue is empty, moving or behind a dialog. HitsInQueue is 0
    // without a client, so the next branch can use the pointer unchecked. In foreground time, a
    // queue stuck since second 100 resumes in the first frame past 102, or at once if it is
    // awaited.
    if (HitsInQueue() == 0 || ProcessingHits() > 0 || hasDialog)
        stuckSince = Time::ForegroundSinceStart();
    else if (serverClient->IsAwaited() || Time::ForegroundSinceStart() - stuckSince > maxWait)
        serverClient->Resume();
}

// Blocks the calling thread and drives the client itself, as no frames run meanwhile. The queue is
// tested before the first pause, so an empty one costs no time.
void CServerHits::Finish() {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::milliseconds maxWait{1000}, pause{2};
    auto isBusy = [this] { return serverClient && serverClient->QueueSize() + serverClient->ProcessingHits() > 0; };
    for (auto end = Clock::now() + maxWait; isBusy() && Clock::now() < end;) {
        std::this_thread::sleep_for(pause);
        serverClient->Update();
    }
}

void CServerHits::OnQuit() {
    CExtendedBehaviourBase::OnQuit();
    serverClient.reset();
}

// The client must disconnect before the local server is destroyed.
void CServerHits::OnDestroy() {
    serverClient.reset();
    CLocalServer::Stop();
    CExtendedBehaviourBase::OnDestroy();
}

// --- Sending ---------------------------------------------------------------------------------------------------------

void CServerHits::Send(std::unique_ptr<CHitRequestBase> data, OnResponse answered, OnError failed, bool lockScreen) {
    Require(serverClient.get(), "CServerHits is used before it has a connection");
    // Wraps the caller's callback to note when the server last answered, less any sleep since
    // then. The staleness test below relies on it.
    auto noted = [this, answered = std::move(answered)](CHitResponseBase& response) {
        lastComunicationTime = Time::UtcNow() - std::chrono::seconds(static_cast<int64_t>(AgeOfResponse()));
        answered(response);
    };
    // Before the first response lastComunicationTime is empty and nothing counts as stale.
    bool isStale = dynamic_cast<CHitRequestTokenBased*>(data.get()) && lastComunicationTime &&
                   *lastComunicationTime + tokenLasts < Time::UtcNow();
    if (!isStale)
        return serverClient->AddHit(std::move(data), std::move(failed), std::move(noted), lockScreen);
    // Shared, because the callback must be copyable; it runs at most once.
    auto waiting = std::make_shared<std::unique_ptr<CHitRequestBase>>(std::move(data));
    // The request is held back until the refresh succeeds; if that fails, only failed is called
    // and the request is never queued. failed is copied, because the refresh and the request each
    // need one.
    RefreshTokenHit([this, waiting, noted = std::move(noted), failed,
                     lockScreen] { serverClient->AddHit(std::move(*waiting), failed, noted, lockScreen); },
                    failed);
}

// Without `failed`, a dialog shows the error.
void CServerHits::RefreshTokenHit(std::function<void()> renewed, OnError failed) {
    if (!failed)
        failed = &CServerHits::ShowError;
    if (!authService || !authService->IsValid()) {
        Log::Error("No sign-in provider is set");
        return failed(EErrorState::InvalidServiceValidation);
    }
    auto request = std::make_unique<CRefreshTokenRequest>(authService->UserId(), authService->Type(),
                                                          authService->ServiceToken(), authService->GameCenterAuth());
    request->identificationId = CBaseGame::Instance()->LocalUserInfo().identificationId;
    serverClient->AddHit(
        std::move(request), failed,
        [renewed = std::move(renewed), failed](CHitResponseBase& response) {
            auto* token = dynamic_cast<CRefreshTokenResponse*>(&response);
            if (!token)
                return failed(EErrorState::InternalServerError);
            // Stored before renewed runs, so that the request it queues finds the new token.
            CBaseRequestData::SetToken(token->communicationToken);
            renewed();
        },
        true);
}

// --- Account ---------------------------------------------------------------------------------------------------------

void CServerHits::TakeUserInfo(CTransportUserInfo record) {
    // The order matters: clock and local account are up to date by the time the listeners run, so
    // they can read both.
    CUnknownRecords().Sort(record);
    ServerTime.OnTimestampRecieved(record.serverTime);
    CBaseGame::Instance()->LocalUserInfo().OnUserInfo(record);
    CBaseGame::Instance()->InitializeAdsProvider(record.identificationId);
    OnUserInfoRecieved(record);
    if (record.realMoneySpendedForIaps > 0)
        CSmartSegmentation::SetIsPurchaser();
}

// The test deletion is queued ahead of the connect request. Without a valid provider no connect
// request is made, and if failed is empty too, only the log tells of it; RefreshTokenHit would
// open a dialog.
void CServerHits::ConnectHit(On<CHitConnectResponse> answered, OnError failed, bool restoreAccount) {
    DeletePlayerForTest();
    if (!authService || !authService->IsValid()) {
        Log::Error("No sign-in provider is set");
        if (failed)
            failed(EErrorState::InvalidServiceValidation);
        return;
    }
    const CConfigServer& config = *CConfigServer::Instance();
    CHitConnectRequest request(
        authService->UserId(), authService->NickName(), authService->Type(), authService->ServiceToken(),
        authService->GameCenterAuth(), config.cheatUserInfo ? std::optional(config.userInfo) : std::nullopt,
        config.likeABossPlayer, config.likeABossMaxChapter, config.likeABossAllItems, restoreAccount);
    // The lambda is wrapped in On because AddHitBase deduces its Response type from this argument,
    // which a bare lambda wouldn't allow. The token is stored before TakeUserInfo, as listeners
    // may send requests of their own.
    AddHitBase(std::move(request),
               On<CHitConnectResponse>([this, answered = std::move(answered)](const CHitConnectResponse& response) {
                   CBaseRequestData::SetToken(response.communicationToken);
                   TakeUserInfo(response.userInfo);
                   if (answered)
                       answered(response);
               }),
               std::move(failed), false);
}

void CServerHits::UserInfoHit(On<CUserInfoResponse> answered, OnError failed, bool cancelAccountDeletion) {
    AddHitBase(CUserInfoRequest(cancelAccountDeletion),
               On<CUserInfoResponse>([this, answered = std::move(answered)](const CUserInfoResponse& response) {
                   TakeUserInfo(response.userInfo);
                   if (answered)
                       answered(response);
               }),
               std::move(failed), false);
}

// Development option: start with a new account.
void CServerHits::DeletePlayerForTest() {
    EDeletePlayer option = CConfigServer::Instance()->deletePlayer;
    // OneTime deletes just before the first connect of this object; options other than None and
    // OneTime do so before every ConnectHit.
    if (!authService || option == EDeletePlayer::None || (option == EDeletePlayer::OneTime && playerDeleted))
        return;
    DeleteCommToken();
    AddHitBase(CPlayerDeleteRequest(authService->UserId()), On<CPlayerDeleteResponse>(), &CServerHits::ShowError,
               false);
    playerDeleted = true;
}
