/*
 * Keeps the request handlers in a linked list that their constructors build, finds one by the type
 * of a request, and creates refusals. Missing uses the same lookup to list requests that nothing
 * serves.
 */
#include "server/Handlers.h"
#include "net/wire/CIncomingDataPreparer.h"

static const Server::CHandler* newest = nullptr; // constant-initialised, so it is valid before any handler registers

Server::CHandler::CHandler(const Type& (*request)(), Function serve) : serve(serve), request(request), next(newest) {
    newest = this;
}

Server::CHandler::CHandler(const Type& (*request)(), LoginFunction serveLogin)
    : serveLogin(serveLogin), request(request), next(newest) {
    newest = this;
}

const Server::CHandler* Server::CHandler::Find(const CHitBase& request) {
    // Gives the type of the actual object behind the base reference. The match is exact: a handler
    // for a base class isn't found for a derived request.
    const Type* type = Type::Of(typeid(request));
    for (const CHandler* one = newest; one; one = one->next)
        if (&one->request() == type)
            return one;
    return nullptr;
}

std::vector<EHit> Server::CHandler::Missing() {
    std::vector<EHit> missing;
    for (EHit hit : EnumValues<EHit>()) {
        if (hit == EHit::None)
            continue;
        // The empty request serves just to look up its type. Hits that aren't requests fail the
        // first cast below.
        const auto request = CIncomingDataPreparer::GetIncomingEmptyHit(hit);
        // Requests of admin tools are never served: no player has an administrator's secret.
        if (dynamic_cast<CHitRequestBase*>(request.get()) && !dynamic_cast<CAdminBasedHit*>(request.get()) &&
            !Find(*request))
            missing.push_back(hit);
    }
    return missing;
}

Server::Response Server::Refuse(EErrorState error) {
    auto response = std::make_unique<CHitResponseBase>();
    response->error = error;
    return response;
}
