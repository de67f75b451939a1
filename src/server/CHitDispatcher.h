#pragma once
#include "data/CSubtractiveRandom.h"
#include "server/CAccountStore.h"
#include "server/Handlers.h"
#include <atomic>
#include <functional>
#include <future>
#include <unordered_map>

// Serves requests: finds the account, calls the handler for the request's type, and responds once the changes are on
// the disk. Thread-safe.
class CHitDispatcher {
public:
    using Clock = std::function<int64_t()>; // Unix seconds

    // Without a seed, random results are unpredictable.
    CHitDispatcher(const std::string& path, Clock clock, std::optional<int> seed, bool replaceDamaged = true);

    bool Open(); // opens the database; otherwise the first request does it
    // Some responses set `onDelivery`. Then call it: with true if the game has confirmed the response, else with false.
    // A request for the full record that comes earlier counts as false.
    // `connection` is its TcpStream::Number, which shows late requests; 0: unknown.
    Server::Response Serve(const CHitBase& request, Server::OnDelivery* onDelivery = nullptr, int64_t connection = 0);

    // For demos and tests: moves the clock for all accounts, makes random results repeatable, and changes an account
    // (creates it if it is missing).
    void Skip(int64_t seconds);
    void Seed(int seed);
    bool Change(ELoginService service, std::string_view userId, const std::function<void(CAccount&)>& change);

private:
    struct SServed {
        Server::Response response;
        int64_t account = 0;
        std::optional<CAccount> record{}; // the changed account; empty if the request needs none
    };
    // Runs inside a transaction.
    SServed ServeInside(const Server::CHandler& handler, const CHitBase& request, int64_t connection);
    bool RememberConnection(const std::string& session, int64_t connection);
    // Creates the account of a new player. Returns nothing, and the reason in `why`, if the request isn't authorised.
    std::optional<int64_t> FindAccount(const CHitBase& request, int64_t now, EErrorState& why);
    // For requests that sign in. A new login gets a new account, or is refused if `newName` is null.
    template <class R>
    std::optional<int64_t> FindOrCreateAccount(const R& request, const std::string* newName, int64_t now,
                                               EErrorState& why);

    void SettleBattle(int64_t account, int battle, bool isConfirmed);
    bool OpenStore();
    struct SOutcome {
        bool isChanged = false; // false if `work` has returned false or thrown: then it has changed nothing
        bool isStored = false;  // the transaction is on the disk; otherwise nothing has changed
    };
    // Runs `work` in a transaction, which it shares with other waiting threads, because the disk takes longest.
    SOutcome Transact(const std::string& name, const std::function<bool()>& work);
    int64_t Now() const { return clock() + skipped; }

    const std::string path;
    const bool replaceDamaged; // see CAccountStore
    const Clock clock;
    std::atomic<int64_t> skipped = 0;
    const Server::Prices prices;
    struct STransaction {
        int parts = 0;
        std::promise<bool> end;
        std::shared_future<bool> isStored = end.get_future();
    };
    std::atomic<int> waiting = 0;            // threads that are about to join the transaction
    std::mutex mutex;                        // protects the members below
    std::optional<STransaction> transaction; // empty: none has begun
    std::optional<CAccountStore> store;
    CSubtractiveRandom random;
    std::unordered_map<std::string, int64_t> newestConnections; // by the session's token
};
