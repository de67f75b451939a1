// What the server does for each kind of request: a plain function that changes the account and answers. A refusal
// leaves the stored account as it was. The desk finds it by the class of its request:
//
//     static Response ChangeName(CAccount& account, const CChangeNameRequest& request, SHitContext& context) { ... }
//     SERVES(ChangeName)
//
// Requests about logins take the store in place of an account.
#pragma once
#include "net/wire/CHitBase.h"
#include "server/CAccount.h"

class CAccountStore;
class CSubtractiveRandom;

namespace Server {
using Response = std::unique_ptr<CHitResponseBase>;
using Prices = OrderedMap<std::string, float>; // of the phone's store, by its ids
using OnDelivery = std::function<void(bool isHeard)>;

// When a hit is served and whose it is, and the chance that it may use.
struct SHitContext {
    int64_t now; // Unix seconds
    CSubtractiveRandom& random;
    CAccountStore* store = nullptr; // inside of a change
    int64_t account = 0;            // its number there
    const Prices* prices = nullptr;
};

Response Refuse(EErrorState error = EErrorState::InternalServerError);
// The account's battle, as soon as it is clear whether the game knows of it. If not, going out has cost nothing; but he
// may know all the same, and pays when he comes home.
void SettleBattle(CAccount& account, int battle, bool isHeard);
inline bool IsRefusal(const CHitResponseBase& answer) { return answer.error != EErrorState::Ok; }

// Links itself into a list and calls nothing: the order of static initialisers does not matter.
class CHandler {
public:
    using Function = Response (*)(CAccount& account, const CHitBase& request, SHitContext& context);
    using LoginFunction = Response (*)(CAccountStore& store, const CHitBase& request, SHitContext& context);
    CHandler(const Type& (*request)(), Function serve);
    CHandler(const Type& (*request)(), LoginFunction serveLogin);

    static const CHandler* Find(const CHitBase& request); // null: nobody serves it
    static std::vector<EHit> Missing();                   // requests of the game that nobody serves

    // One of the two.
    const Function serve = nullptr;
    const LoginFunction serveLogin = nullptr;

private:
    const Type& (*request)();
    const CHandler* next;
};

template <class W, class R> W OwnerOf(Response (*)(W&, const R&, SHitContext&));
template <class W, class R> R RequestOf(Response (*)(W&, const R&, SHitContext&));
template <auto handler>
Response Call(decltype(OwnerOf(handler))& whose, const CHitBase& request, SHitContext& context) {
    return handler(whose, static_cast<const decltype(RequestOf(handler))&>(request), context);
}

inline Response Serve(CAccount& account, const CHitBase& request, SHitContext& context) {
    return CHandler::Find(request)->serve(account, request, context);
}
} // namespace Server

#define SERVES(...) EACH(SERVES_ONE, __VA_ARGS__)
#define SERVES_ONE(F)                                                                                                  \
    static const Server::CHandler JOIN(handler, F){&TypeOf<decltype(Server::RequestOf(F))>, &Server::Call<F>};
