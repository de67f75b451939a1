/*
 * Sends queued requests to the server one at a time and turns each outcome into calls to the host
 * and the requester. AddHit queues a request, and when none is in progress ProcessHit hands it to
 * the socket. The socket's callbacks put the result into completeHits under a mutex; Update takes
 * it out on the main thread and runs Complete, which picks a handler, frees the slot and may start
 * the next request. Since a callback may delete the client, the handlers run game code through
 * Call and leave without touching a member when it returns false.
 */
#include "net/client/CServerClient.h"
#include "app/config/CConfigDebug.h"
#include "app/config/CConfigServer.h"
#include "data/CDebug.h"
#include "net/client/CCrashReportLogger.h"
#include "net/hits/CBanResponse.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/wire/CBaseRequestData.h"
#include "net/wire/CClientCrypt.h"
#include "net/wire/KLC.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "server/CLocalServer.h"
#include <algorithm>

static std::shared_ptr<CClientSocket> MakeSocket(bool doCrypt, EServerType serverType) {
    // One is enough, because the queue sends a request only when none is in progress.
    constexpr int connections = 1;
    constexpr float seconds = 20;
    CDebug::Init(&CCrashReportLogger::Instance());
    const CConfigServer* config = CConfigServer::Instance();
    auto settings = std::make_shared<CBuildSettings>(doCrypt, CConfigDebug::Switches().enableDebugConsole, serverType,
                                                     config && config->localServer);
    if (settings->IsLocal)
        settings->SetServersConfig(CLocalServer::Start(serverType, doCrypt));
    const KLC keys = KLC::Instance();
    auto crypt = std::make_shared<CClientCrypt>(keys.r1, keys.r2, keys.r3, keys.r4);
    return std::make_shared<CClientSocket>(std::move(settings), connections, std::move(crypt), seconds);
}

void CServerClient::CRequestQueue::Add(CQueuedRequest request) { requests.push_back(std::move(request)); }

// With [P1, a, b] and priorityHits 1, P2 goes in at index 1: the queue becomes [P1, P2, a, b] and
// the count 2.
void CServerClient::CRequestQueue::AddPriority(CQueuedRequest request) {
    requests.insert(requests.begin() + priorityHits, std::move(request));
    priorityHits++;
}

std::optional<CServerClient::CQueuedRequest> CServerClient::CRequestQueue::GetNext() {
    if (requests.empty())
        return {};
    std::optional<CQueuedRequest> next = std::move(requests.front());
    requests.pop_front();
    // Priority requests are at the front, so each removal takes one of them while any are left;
    // after that the count stays at 0.
    priorityHits = std::max(0, priorityHits - 1);
    return next;
}

bool CServerClient::CRequestQueue::IsAwaited() const {
    return std::ranges::any_of(requests, &CQueuedRequest::lockScreen);
}

void CServerClient::SCompleteHits::Add(SCompleteHit hit) {
    std::lock_guard lock(mutex);
    list.push_back(std::move(hit));
}

CServerClient::CServerClient(IServerClientHost& host, bool doCrypt, EServerType serverType)
    : CServerClient(host, MakeSocket(doCrypt, serverType)) {}

CServerClient::CServerClient(IServerClientHost& host, std::shared_ptr<CClientSocket> socket)
    : host(host), clientSocket(std::move(socket)) {}

CServerClient::~CServerClient() { clientSocket->Close(); }

void CServerClient::AddHit(std::unique_ptr<CHitRequestBase> data, OnFail onFail, OnSuccess onSuccess, bool lockScreen) {
    bool hasPriority = dynamic_cast<CRewardSeenRequest*>(data.get()) != nullptr;
    CQueuedRequest request{std::move(data), std::move(onFail), std::move(onSuccess), lockScreen};
    if (hasPriority)
        requestsQueue.AddPriority(std::move(request));
    else
        requestsQueue.Add(std::move(request));
    if (lockScreen)
        host.ShowWaitingScreen();
    TryProcessNextHit();
}

void CServerClient::TryProcessNextHit() {
    if (processingHits != 0)
        return;
    if (auto next = requestsQueue.GetNext())
        ProcessHit(std::move(*next));
}

void CServerClient::Resume() {
    // Asked before TryProcessNextHit, which takes the first request out of the queue, where
    // IsAwaited would no longer see it.
    if (IsAwaited())
        host.ShowWaitingScreen();
    TryProcessNextHit();
}

// The queue is emptied first and its requests are destroyed afterwards, so code run by their
// destructors finds the new queue. The request in progress is not affected.
void CServerClient::DropWaiting() { const CRequestQueue dropped = std::exchange(requestsQueue, {}); }

void CServerClient::ProcessHit(CQueuedRequest request) {
    processingHits++;
    current = std::move(request);
    sent = Clock::now();
    auto acknowledgement = std::make_shared<COutgoingPacket::Acknowledge>();
    // The callbacks hold completeHits and not this, since they may run on a network thread after
    // the client is deleted.
    clientSocket->SendData({
        std::move(current.data),
        [hits = completeHits, acknowledgement](std::unique_ptr<CHitResponseBase> response) {
            // The acknowledge callback has run by now and filled the shared slot; its function
            // travels with the response until Update has processed it.
            hits->Add({std::move(response), EErrorState::None, {}, std::move(*acknowledgement)});
        },
        [hits = completeHits](EErrorState error, std::string_view message) {
            CDebug::LogError(EnumName(error));
            hits->Add({nullptr, error, std::string(message)});
        },
        [acknowledgement](COutgoingPacket::Acknowledge acknowledge) { *acknowledgement = std::move(acknowledge); },
    });
}

void CServerClient::Update() {
    std::vector<SCompleteHit> now;
    {
        std::lock_guard lock(completeHits->mutex);
        if (completeHits->list.empty())
            return;
        // Taken out under the lock but processed without it, so that network threads can add
        // results while callbacks run.
        now.swap(completeHits->list);
    }
    std::weak_ptr<char> alive = life;
    for (SCompleteHit& hit : now) {
        Complete(hit);
        // The hit belongs to the local vector, so its acknowledgement is still passed on when
        // Complete has deleted this client.
        if (hit.acknowledge)
            Threads::RunInOrder(std::move(hit.acknowledge)); // after the jobs that save its changes
        if (alive.expired())
            return;
    }
}

// Calls into the game. False if the call has deleted this client: then no member may be used.
template <class F> bool CServerClient::Call(F work) {
    std::weak_ptr<char> alive = life;
    try {
        work();
    } catch (...) {
        // A callback that throws counts as done: the error is logged and the queue goes on.
        Log::Exception(std::current_exception());
    }
    return !alive.expired();
}

void CServerClient::Complete(const SCompleteHit& hit) {
    const CQueuedRequest request = std::move(current); // moved to the stack, because a callback may delete this client
    // Includes the wait for Update: a response that came after 95 ms and was picked up 10 ms later
    // counts as 105.
    auto latency = std::chrono::duration_cast<std::chrono::milliseconds>(Clock::now() - sent);
    if (!Call([&] { host.ServerHitLatency(static_cast<int>(latency.count())); }))
        return;
    bool isOk = hit.response && hit.response->error == EErrorState::Ok;
    bool mayContinue = isOk           ? OnOkResponse(*hit.response, request)
                       : hit.response ? OnErrorResponse(hit.response->error, request)
                                      : OnTransportError(hit, request);
    if (!mayContinue)
        return;
    // Lowered only after the callbacks, so a request they add joins the queue and isn't sent from
    // inside them.
    processingHits--;
    if (hit.response)
        TryProcessNextHit();
}

bool CServerClient::OnOkResponse(CHitResponseBase& response, const CQueuedRequest& request) {
    auto* ban = dynamic_cast<CBanResponse*>(&response);
    // A waiting request may have shown the screen, which would cover the dialog of a ban.
    if ((request.lockScreen || ban) && !Call([&] { host.HideWaitingScreen(); }))
        return false;
    if (ban) {
        Call([&] { host.ShowPlayerBan(ban->type, ban->expirationTime); });
        return false; // processingHits stays above 0: a banned player sends nothing more
    }
    return Call([&] {
        if (request.onSuccess)
            request.onSuccess(response);
    });
}

// Drops all waiting requests, but not those that onFail adds.
bool CServerClient::OnErrorResponse(EErrorState state, const CQueuedRequest& request) {
    // Destroyed on return, after onFail and the host have been told; being local, it outlives even
    // a deletion of this client.
    const CRequestQueue dropped = std::exchange(requestsQueue, {});
    return Call([&] { Fail(state, request.onFail); }) && Call([&] { host.OnCommunicationError(state); });
}

// Waiting requests stay in the queue until the next AddHit or Resume.
bool CServerClient::OnTransportError(const SCompleteHit& hit, const CQueuedRequest& request) {
    if (!Call([&] { host.OnCommunicationError(hit.error); }) || !Call([&] { host.HideWaitingScreen(); }))
        return false;
    return Call([&] {
        if (hit.error == EErrorState::ConnectionRejected)
            OnConnectionRejected(hit.message, request.onFail);
        else
            Fail(hit.error, request.onFail);
    });
}

void CServerClient::OnConnectionRejected(const std::string& message, const OnFail& onFail) {
    host.LogServerError(message);
    // The answer may come after this client is gone, so life is checked before any member is used.
    host.GetServerStatus([this, alive = std::weak_ptr(life), onFail](std::optional<bool> isUp) {
        if (alive.expired())
            return;
        // An unknown status counts as up: nullopt gives ConnectionRejected, and only a definite
        // false gives ServerOffline.
        if (isUp.value_or(true))
            Fail(EErrorState::ConnectionRejected, onFail);
        else if (onFail)
            onFail(EErrorState::ServerOffline);
    });
}

void CServerClient::Fail(EErrorState state, const OnFail& onFail) {
    // The error is preprocessed even without an onFail, so one that concerns the whole game is
    // shown in either case.
    if (!TryPreprocessError(state) && onFail)
        onFail(state);
}

// True for errors that concern the whole game: this shows them, and onFail isn't called.
bool CServerClient::TryPreprocessError(EErrorState error) {
    host.HideWaitingScreen();
    switch (error) {
    case EErrorState::InvalidCommunicationToken:
        CBaseRequestData::SetToken({});
        host.ShowSessionExpired();
        return true;
    case EErrorState::BadGameVersion:
        host.ShowBadVersion();
        return true;
    case EErrorState::InvalidServiceValidation:
        CBaseRequestData::SetToken({}); // otherwise each restart would request the same account again
        [[fallthrough]];
    case EErrorState::InternalHitError:
    case EErrorState::ParseUnkownHitName:
        host.ShowError(error);
        return true;
    default:
        return false;
    }
}
