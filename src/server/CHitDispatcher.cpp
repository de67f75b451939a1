/*
 * Serves requests from many threads by running each as a part of a database transaction that
 * several of them may share. Serve finds the handler, Transact runs ServeInside under the mutex,
 * and the response is released only once the shared commit has succeeded. ServeInside checks the
 * login or session, brings the account up to date and calls the handler; Serve's work then writes
 * the record. A started battle is settled later in a transaction of its own, through the callback
 * that Serve hands out.
 */
#include "server/CHitDispatcher.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/CNameGenerator.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CRefreshTokenRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "platform/core/Log.h"
#include "platform/services/PriceList.h"

using Server::Response;
using Server::SHitContext;

// Collects the product ids of the store and of champions with a premium price, then asks for all
// prices at once. An id that PriceList doesn't return gets no entry.
static Server::Prices ReadPrices() {
    std::vector<std::string> ids;
    for (const auto& [id, product] : CConfigGameValues::store().Products)
        if (auto* sold = dynamic_cast<const CProductStore*>(product.get()))
            ids.push_back(sold->productId);
    for (const CChampionData* champion : CConfigGameValues::champions().allChampions())
        if (champion->price.IsPremium())
            ids.push_back(champion->price.storeProductId);
    Server::Prices prices;
    for (const StoreProduct& product : PriceList::Find(ids))
        prices.Set(product.id, static_cast<float>(product.price));
    return prices;
}

CHitDispatcher::CHitDispatcher(const std::string& path, Clock clock, std::optional<int> seed, bool replaceDamaged)
    : path(path), replaceDamaged(replaceDamaged), clock(std::move(clock)), prices(ReadPrices()),
      random(seed ? CSubtractiveRandom(*seed) : CSubtractiveRandom()) {
    CNameGenerator::Read(); // for the arena's rivals
    std::string missing;
    for (EHit hit : Server::CHandler::Missing())
        missing += " " + EnumName(hit);
    if (!missing.empty())
        Log::Warning("Requests without a handler:" + missing);
}

bool CHitDispatcher::Open() {
    std::lock_guard lock(mutex);
    return OpenStore();
}

// The caller must hold the mutex. A store that failed to open is created anew on the next call.
bool CHitDispatcher::OpenStore() {
    if (!store || !store->IsOpen())
        store.emplace(path, replaceDamaged);
    return store->IsOpen();
}

// The first thread begins the transaction, later ones add their work to it, and the last one
// commits for all. Each returns only when the outcome of the commit is known. `work` runs with the
// mutex held, so it must not call Open, Seed, Change or Transact.
CHitDispatcher::SOutcome CHitDispatcher::Transact(const std::string& name, const std::function<bool()>& work) {
    constexpr int most = 32; // so that nobody waits long while ever more requests arrive
    // Counted before locking, so the thread that holds the mutex can see that another one is
    // coming and leave the commit to it.
    waiting++;
    std::unique_lock lock(mutex);
    waiting--;
    if (!transaction) {
        STransaction next;
        if (!OpenStore() || !store->Begin())
            return {};
        transaction = std::move(next);
    }
    // Copied while the mutex is held: the thread that commits resets `transaction`, but this
    // future stays connected to its promise.
    const std::shared_future<bool> isStored = transaction->isStored;
    const int parts = ++transaction->parts;
    bool isChanged = false;
    try {
        isChanged = store->Change(work);
    } catch (...) {
        Log::Exception(std::current_exception());
        Log::Error(name + " has failed"); // the stack lacks inlined handlers
    }
    // With three threads at once, the first two see another one waiting and leave; the third sees
    // none and commits. The 32nd part commits even if more are waiting. The mutex must be released
    // before get(), or the next thread could never commit.
    if (waiting > 0 && parts < most && store->HasBegun()) {
        lock.unlock();
        return {isChanged, isStored.get()}; // the next thread commits
    }
    // The promise is moved out first, so the next thread to get the mutex finds no transaction and
    // begins a new one.
    std::promise<bool> end = std::move(transaction->end);
    transaction.reset();
    end.set_value(store->Commit());
    return {isChanged, isStored.get()};
}

void CHitDispatcher::Skip(int64_t seconds) { skipped += seconds; }

void CHitDispatcher::Seed(int seed) {
    std::lock_guard lock(mutex);
    random = CSubtractiveRandom(seed);
}

bool CHitDispatcher::Change(ELoginService service, std::string_view userId,
                            const std::function<void(CAccount&)>& change) {
    const SOutcome outcome = Transact("Change", [&] {
        const std::optional<int64_t> id = store->FindLogin(service, userId);
        // A known login whose account can't be read changes nothing; only an unknown login gets a
        // new account.
        std::optional<CAccount> account = id ? store->Read(*id) : CAccount::New("", Now());
        if (!account)
            return false;
        const std::optional<CSessions> sessions = account->sessions;
        change(*account);
        account->sessions = sessions; // also if `change` has replaced the account
        return id ? store->Write(*id, *account) : store->Add(service, userId, *account) > 0;
    });
    return outcome.isStored && outcome.isChanged;
}

// After such a request the game no longer waits for an earlier response.
static bool RequestsAccount(const CHitBase& request) {
    return request.hit == EHit::ServiceConnectRequest || request.hit == EHit::UserInfoRequest;
}

Response CHitDispatcher::Serve(const CHitBase& request, Server::OnDelivery* onDelivery, int64_t connection) {
    const Server::CHandler* handler = Server::CHandler::Find(request);
    if (!handler) {
        Log::Warning("No handler for " + EnumName(request.hit));
        return Server::Refuse();
    }
    SServed served{Server::Refuse()};
    const SOutcome outcome = Transact(EnumName(request.hit), [&] {
        served = ServeInside(*handler, request, connection);
        return !Server::IsRefusal(*served.response) && (!served.record || store->Write(served.account, *served.record));
    });
    // One failed commit refuses every request that shared it, even those whose own work succeeded.
    // Transact has released the mutex, so looking at the store needs it again.
    if (!outcome.isStored) {
        std::lock_guard lock(mutex);
        if (store && store->IsNewer())
            return Server::Refuse(EErrorState::BadGameVersion); // an updated game can use the accounts again
        return Server::Refuse();
    }
    // The handler's refusal passes through with its reason. A response that succeeded but whose
    // record couldn't be written is replaced by a general refusal.
    if (!outcome.isChanged)
        return Server::IsRefusal(*served.response) ? std::move(served.response) : Server::Refuse();

    // The callback keeps only ids, because the account may change before it runs. It also keeps
    // `this`, so the dispatcher must outlive it.
    if (auto* started = dynamic_cast<CStartBattleResponse*>(served.response.get()); started && onDelivery)
        *onDelivery = [this, account = served.account, battle = started->battleId](bool isConfirmed) {
            SettleBattle(account, battle, isConfirmed);
        };
    return std::move(served.response);
}

void CHitDispatcher::SettleBattle(int64_t account, int battle, bool isConfirmed) {
    Transact("SettleBattle", [&] {
        std::optional<CAccount> record = store->Read(account);
        if (!record)
            return false;
        // Time has passed since the battle began, so the account is read and brought up to date
        // again instead of reusing the record from Serve.
        record->BringUpToDate(Now());
        Server::SettleBattle(*record, battle, isConfirmed);
        return store->Write(account, *record);
    });
}

// Returns false if the session has already used a newer connection. The game sends one request at a time, each on a new
// connection, so it no longer waits for this one. The player may have repeated it, because his account didn't show it.
bool CHitDispatcher::RememberConnection(const std::string& session, int64_t connection) {
    constexpr size_t most = 10'000;
    if (connection == 0)
        return true;
    if (newestConnections.size() == most)
        newestConnections.clear(); // each matters for seconds only
    // A session's first connection starts from 0 and so counts as the newest. If 7 is followed by
    // 5, the entry stays 7 and the call for 5 returns false.
    int64_t& newest = newestConnections[session];
    newest = std::max(newest, connection);
    return connection == newest;
}

CHitDispatcher::SServed CHitDispatcher::ServeInside(const Server::CHandler& handler, const CHitBase& request,
                                                    int64_t connection) {
    const int64_t now = Now();                 // read inside the transaction: waiting for a locked file takes time
    // With the clock at 1000 and 3600 skipped, `now` is 4600 for the account but sessions still
    // see 1000.
    const int64_t sessionTime = now - skipped; // Skip doesn't end sessions
    SHitContext context{now, random, &*store, 0, &prices};
    auto* signedIn = dynamic_cast<const CHitRequestTokenBased*>(&request);
    std::optional<CAccount> record;
    // A handler with serveLogin can do without an account, but if its request carries a token
    // type, the session is checked all the same.
    if (!handler.serveLogin || signedIn) {
        EErrorState why = EErrorState::InternalServerError;
        const std::optional<int64_t> id = FindAccount(request, now, why);
        if (id)
            record = store->Read(*id);
        if (!record)
            return {Server::Refuse(why)}; // a deleted account's player must sign in again
        if (!record->sessions)
            record->sessions.emplace();
        // The token can be dereferenced, since FindAccount finds no account without one. This
        // check comes before RememberConnection, so refused tokens don't fill its map.
        if (signedIn && !record->sessions->Use(*signedIn->communicationToken, sessionTime))
            return {Server::Refuse(why)};
        // The game sends changed equipment just before it loads the account again, and never repeats it.
        if (signedIn && !RememberConnection(*signedIn->communicationToken, connection) &&
            request.hit != EHit::UpdateInventorySlotsRequest)
            return {Server::Refuse(EErrorState::ConnectionTimeout)};
        context.account = *id;
    }
    // Braces evaluate from left to right, so the account id is read after the handler has run.
    // Without a record, Serve writes none.
    if (handler.serveLogin)
        return {handler.serveLogin(*store, request, context), context.account, std::move(record)};
    record->BringUpToDate(now);
    // This must precede the handler, so that its response already shows the battle as settled
    // without confirmation.
    if (RequestsAccount(request) && record->battle)
        Server::SettleBattle(*record, record->battle->id, false);
    Response response = handler.serve(*record, request, context);
    // The token is opened in the record itself, so the same write stores it with the account.
    if (auto* connected = dynamic_cast<CHitConnectResponse*>(response.get()))
        connected->communicationToken = record->sessions->Open(context.account, sessionTime);
    else if (auto* refreshed = dynamic_cast<CRefreshTokenResponse*>(response.get()))
        refreshed->communicationToken = record->sessions->Open(context.account, sessionTime);
    return {std::move(response), context.account, std::move(record)};
}

template <class R>
std::optional<int64_t> CHitDispatcher::FindOrCreateAccount(const R& request, const std::string* newName, int64_t now,
                                                           EErrorState& why) {
    if (!Server::IsLoginValid(request.service, request.deviceId, request.serviceToken)) {
        why = EErrorState::InvalidServiceValidation;
        return {};
    }
    if (auto known = store->FindLogin(request.service, request.deviceId))
        return known;
    if (!newName) {
        why = EErrorState::InvalidServiceValidation;
        return {};
    }
    // If adding fails, `why` stays at the caller's internal error, because the login was valid.
    const int64_t created = store->Add(request.service, request.deviceId, CAccount::New(*newName, now));
    return created > 0 ? std::optional(created) : std::nullopt;
}

std::optional<int64_t> CHitDispatcher::FindAccount(const CHitBase& request, int64_t now, EErrorState& why) {
    if (auto* connect = dynamic_cast<const CHitConnectRequest*>(&request))
        return FindOrCreateAccount(*connect, &connect->nickName, now, why);
    if (auto* refresh = dynamic_cast<const CRefreshTokenRequest*>(&request))
        return FindOrCreateAccount(*refresh, nullptr, now, why);
    // Applies to a missing token, and also to the caller's later checks: an account that can't be
    // read or a session that is no longer accepted gives the same refusal.
    why = EErrorState::InvalidCommunicationToken;
    auto* signedIn = dynamic_cast<const CHitRequestTokenBased*>(&request);
    if (!signedIn || !signedIn->communicationToken)
        return {};
    return CSessions::AccountOf(*signedIn->communicationToken);
}
