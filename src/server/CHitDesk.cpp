/*
 * Answers a request by loading one account, letting the request's handler change it, and reporting
 * success only after the store has taken the change. One mutex covers the whole of this, so
 * requests run one after another and share the store, the sessions and the random numbers. The
 * database opens with Open or with the first request, and a failed opening is tried again by the
 * next one.
 */
#include "server/CHitDesk.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CRefreshTokenRequest.h"
#include "platform/core/Log.h"

using Server::Answer;
using Server::SMoment;

CHitDesk::CHitDesk(const std::string& path, Clock clock, std::optional<int> seed)
    : path(path), clock(std::move(clock)), random(seed ? CSubtractiveRandom(*seed) : CSubtractiveRandom()) {
    std::string missing;
    for (EHit hit : Server::CHandler::Missing())
        missing += " " + EnumName(hit);
    if (!missing.empty())
        Log::Warning("The server can't answer yet:" + missing);
}

bool CHitDesk::Open() {
    std::lock_guard lock(mutex);
    return OpenStore();
}

// The caller must hold the mutex, because a store that isn't open is replaced here.
bool CHitDesk::OpenStore() {
    if (!store || !store->IsOpen())
        store.emplace(path);
    return store->IsOpen();
}

Answer CHitDesk::Serve(const CHitBase& request) {
    const Server::CHandler::Function handler = Server::CHandler::Find(request);
    if (!handler) {
        Log::Warning("The server doesn't serve " + EnumName(request.hit));
        return Server::Refuse(EErrorState::InternalServerError);
    }
    std::lock_guard lock(mutex);
    // Starts as a refusal, so a store that doesn't open or a handler that throws leaves a valid
    // answer behind.
    SServed served{Server::Refuse(EErrorState::InternalServerError)};
    bool isStored = false;
    try {
        // A refusal makes the work return false, so the record isn't written even if the handler
        // has already changed it.
        isStored = OpenStore() && store->Change([&] {
            served = ServeInside(handler, request);
            return !Server::IsRefusal(*served.answer) && store->Write(served.account, *served.record);
        });
    } catch (const std::exception& fault) {
        Log::Exception(fault);
    }
    // A refusal from the handler keeps its own reason. A success that couldn't be stored must not
    // reach the player, so it becomes an internal error.
    if (!isStored)
        return Server::IsRefusal(*served.answer) ? std::move(served.answer)
                                                 : Server::Refuse(EErrorState::InternalServerError);

    // Sessions open last, so a sign-in whose account wasn't stored never gets a token.
    if (auto* connected = dynamic_cast<CHitConnectResponse*>(served.answer.get()))
        connected->communicationToken = sessions.Open(served.account, served.now);
    else if (auto* refreshed = dynamic_cast<CRefreshTokenResponse*>(served.answer.get()))
        refreshed->communicationToken = sessions.Open(served.account, served.now);
    return std::move(served.answer);
}

CHitDesk::SServed CHitDesk::ServeInside(Server::CHandler::Function serve, const CHitBase& request) {
    const int64_t now = clock(); // only here: the file may have been locked for a while
    EErrorState why = EErrorState::InternalServerError;
    std::optional<int64_t> id = FindAccount(request, now, why);
    // If the account can't be read, `why` still holds what FindAccount left there: an invalid
    // token for signed-in requests, an internal error for logins.
    std::optional<CAccount> record = id ? store->Read(*id) : std::nullopt;
    if (!record)
        return {Server::Refuse(why)};
    record->BringUpToDate(now);
    SMoment moment{now, random};
    Answer answer = serve(*record, request, moment);
    return {std::move(answer), *id, now, std::move(record)};
}

std::optional<int64_t> CHitDesk::FindAccount(const CHitBase& request, int64_t now, EErrorState& why) {
    if (auto* connect = dynamic_cast<const CHitConnectRequest*>(&request))
        return FindLogin(connect->service, connect->deviceId, &connect->nickName, now, why);
    if (auto* refresh = dynamic_cast<const CRefreshTokenRequest*>(&request))
        return FindLogin(refresh->service, refresh->deviceId, nullptr, now, why);
    why = EErrorState::InvalidCommunicationToken;
    auto* signedIn = dynamic_cast<const CHitRequestTokenBased*>(&request);
    if (!signedIn || !signedIn->communicationToken)
        return {};
    return sessions.Find(*signedIn->communicationToken, now);
}

// Sign-in services would have to vouch for their players, so only devices are known yet.
std::optional<int64_t> CHitDesk::FindLogin(ELoginService service, const std::string& userId, const std::string* newName,
                                           int64_t now, EErrorState& why) {
    if (service == ELoginService::DeviceId && !userId.empty()) {
        if (auto known = store->FindLogin(service, userId))
            return known;
        if (newName) {
            // If the store returns 0 or less, `why` keeps the caller's internal error, since the
            // login itself was valid.
            int64_t made = store->Add(service, userId, CAccount::New(*newName, now));
            return made > 0 ? std::optional(made) : std::nullopt;
        }
    }
    why = EErrorState::InvalidServiceValidation;
    return {};
}
