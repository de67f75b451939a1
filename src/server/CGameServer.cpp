/*
 * Connects the parts of the server: the listener takes connections on the loopback address and
 * hands each stream to the peer, which gets Serve as its handler. Serve checks the game's version
 * before the dispatcher sees the request. The callbacks hold `this`, so the object must not move.
 */
#include "server/CGameServer.h"
#include "data/CConfigGameValues.h"
#include "platform/storage/Files.h"
#include "platform/text/Version.h"
#include "server/CServerCrypt.h"
#include <chrono>

static int64_t SystemTime() {
    using namespace std::chrono;
    return floor<seconds>(system_clock::now()).time_since_epoch().count();
}

CGameServer::CGameServer(SSettings settings)
    : version(std::move(settings.version)),
      dispatcher(settings.path, settings.clock ? std::move(settings.clock) : SystemTime, settings.seed,
                 settings.replaceDamaged),
      peer(std::make_shared<CBuildSettings>(settings.doCrypt, false, EServerType::Develop, true),
           std::make_shared<CServerCrypt>(KLC::Instance()), std::bind_front(&CGameServer::Serve, this)),
      listener(IpAddress::Loopback(), settings.port, [this](TcpStream stream) { peer.Serve(std::move(stream)); }) {
    CConfigGameValues::Init(); // now, so that the first request isn't slow
    peer.faults.Set(std::move(settings.faults));
}

Server::Response CGameServer::Serve(const CHitBase& hit, Server::OnDelivery* onDelivery, int64_t connection) {
    const auto* request = dynamic_cast<const CHitRequestBase*>(&hit);
    // An empty version in the settings turns this check off.
    if (!version.empty() && request && request->gameVersion != version) {
        // A newer game has to wait until this server is updated.
        const std::optional<Version> own = Version::Parse(version);
        // With 1.2 here, a game of 1.3 gets ServerOffline and one of 1.1 BadGameVersion. So does a
        // version that can't be parsed, because an empty optional is less than a filled one.
        const bool isNewer = own && Version::Parse(request->gameVersion) > own;
        return Server::Refuse(isNewer ? EErrorState::ServerOffline : EErrorState::BadGameVersion);
    }
    return dispatcher.Serve(hit, onDelivery, connection);
}

std::string CGameServer::DefaultPath() { return Files::DataFolder() + "/accounts.db"; }
