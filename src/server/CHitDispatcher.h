#pragma once
#include "data/CSubtractiveRandom.h"
#include "server/CAccountStore.h"
#include "server/CSessions.h"
#include "server/Handlers.h"
#include <atomic>
#include <functional>

// Serves requests: finds out whose they are, lets the handler of their kind change the account, and answers when that
// is safe on the disk. Any thread.
class CHitDispatcher {
public:
    using Clock = std::function<int64_t()>; // Unix seconds

    // Without a seed nobody can foresee what crates hold.
    CHitDispatcher(const std::string& path, Clock clock, std::optional<int> seed);

    bool Open(); // the accounts; the first request does it too
    // `onDelivery` waits for word whether the game has its answer; mostly nobody has to know. Without word until the
    // account is asked for its record, nobody has heard it.
    Server::Response Serve(const CHitBase& request, Server::OnDelivery* onDelivery = nullptr);

    // For demonstrations and tests: time that passes for the accounts alone, chance that repeats itself, and a hand in
    // an account. It is made when nobody has it.
    void Skip(int64_t seconds);
    void Seed(int seed);
    bool Change(ELoginService service, std::string_view userId, const std::function<void(CAccount&)>& change);

private:
    struct SServed {
        Server::Response answer;
        int64_t account = 0;
        int64_t now = 0;
        std::optional<CAccount> record{}; // as the request leaves it; none: it was about logins
    };
    SServed ServeInside(const Server::CHandler& handler, const CHitBase& request); // a change of the store
    // Or why not.
    std::optional<int64_t> FindAccount(const CHitBase& request, int64_t now, EErrorState& why);
    template <class R>
    std::optional<int64_t> FindLogin(const R& request, const std::string* newName, int64_t now, EErrorState& why);

    void SettleBattle(int64_t account, int battle, bool isHeard);
    bool OpenStore();
    int64_t Now() const { return clock() + skipped; }

    const std::string path;
    const Clock clock;
    std::atomic<int64_t> skipped = 0;
    const Server::Prices prices;
    std::mutex mutex; // of the store and of chance
    std::optional<CAccountStore> store;
    CSubtractiveRandom random;
    CSessions sessions;
};
