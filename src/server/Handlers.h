// What the server does for each kind of request: a plain function that changes the account and answers. A refusal
// leaves the stored account as it was. The desk finds it by the class of its request:
//
//     static Answer ChangeName(CAccount& account, const CChangeNameRequest& request, SMoment& moment) { ... }
//     SERVES(ChangeName)
#pragma once
#include "net/wire/CHitBase.h"
#include "server/CAccount.h"

class CSubtractiveRandom;

namespace Server {
using Answer = std::unique_ptr<CHitResponseBase>;

// When a hit is served, and the chance that it may use.
struct SMoment {
    int64_t now; // Unix seconds
    CSubtractiveRandom& random;
};

Answer Refuse(EErrorState error);
inline bool IsRefusal(const CHitResponseBase& answer) { return answer.error != EErrorState::Ok; }

// Links itself into a list and calls nothing: the order of static initialisers does not matter.
class CHandler {
public:
    using Function = Answer (*)(CAccount& account, const CHitBase& request, SMoment& moment);
    CHandler(const Type& (*request)(), Function serve);

    static Function Find(const CHitBase& request); // null: nobody serves it
    static std::vector<EHit> Missing();            // requests of the game that nobody serves

private:
    const Type& (*request)();
    const Function serve;
    const CHandler* next;
};

template <class R> R RequestOf(Answer (*)(CAccount&, const R&, SMoment&));
template <auto handler> Answer Call(CAccount& account, const CHitBase& request, SMoment& moment) {
    return handler(account, static_cast<const decltype(RequestOf(handler))&>(request), moment);
}
} // namespace Server

#define SERVES(...) EACH(SERVES_ONE, __VA_ARGS__)
#define SERVES_ONE(F)                                                                                                  \
    static const Server::CHandler JOIN(handler, F){&TypeOf<decltype(Server::RequestOf(F))>, &Server::Call<F>};
