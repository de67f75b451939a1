// Request handlers: plain functions that change the account and return a response. If a handler refuses, the stored
// account stays unchanged. CHitDispatcher finds the handler by the type of its request parameter:
//
//     static Response ChangeName(CAccount& account, const CChangeNameRequest& request, SHitContext& context) { ... }
//     SERVES(ChangeName)
//
// Handlers of login requests get the store instead of an account.
#pragma once
#include "data/ids/ELoginService.h"
#include "net/wire/CHitBase.h"
#include "server/CAccount.h"

class CAccountStore;
class CSubtractiveRandom;

namespace Server {
using Response = std::unique_ptr<CHitResponseBase>;
using Prices = OrderedMap<std::string, float>; // of the platform's store, by product id
using OnDelivery = std::function<void(bool isConfirmed)>;

// Context of a request.
struct SHitContext {
    int64_t now; // Unix seconds
    CSubtractiveRandom& random;
    CAccountStore* store = nullptr; // inside a transaction
    int64_t account = 0;            // its id in the store
    const Prices* prices = nullptr;
};

Response Refuse(EErrorState error = EErrorState::InternalServerError);
// Call when it is known whether the game has received the start of the battle. If it hasn't, the price is refunded;
// should the battle end after all, it is charged then.
void SettleBattle(CAccount& account, int battle, bool isConfirmed);
// Checks that the player may sign in with this user id.
bool IsLoginValid(ELoginService service, std::string_view userId, const std::optional<std::string>& token);
inline bool IsRefusal(const CHitResponseBase& response) { return response.error != EErrorState::Ok; }

// A constructor only adds its handler to a linked list, so the order of static initialisation doesn't matter.
class CHandler {
public:
    using Function = Response (*)(CAccount& account, const CHitBase& request, SHitContext& context);
    using LoginFunction = Response (*)(CAccountStore& store, const CHitBase& request, SHitContext& context);
    CHandler(const Type& (*request)(), Function serve);
    CHandler(const Type& (*request)(), LoginFunction serveLogin);

    static const CHandler* Find(const CHitBase& request); // null: no handler
    static std::vector<EHit> Missing();                   // requests of the game without a handler

    // Exactly one of the two is set.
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
