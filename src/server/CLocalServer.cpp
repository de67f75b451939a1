#include "server/CLocalServer.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "server/CGameServer.h"

static std::unique_ptr<CGameServer> server;
static std::string accounts; // path of the database; empty: the default
static std::vector<CFault> nextFaults;
static const bool isRegistered [[maybe_unused]] = (Frame::AddReset(&CLocalServer::Stop), true);

// The game's own clock, so that both agree even if a demo changes it.
static int64_t GameTime() {
    using namespace std::chrono;
    return floor<seconds>(Time::UtcNow()).time_since_epoch().count();
}

// Uses any free port: a second instance of the game starts its own server on the same database.
CServerConfig CLocalServer::Start(EServerType type, bool doCrypt) {
    if (!server)
        server = std::make_unique<CGameServer>(
            CGameServer::SSettings{.path = accounts.empty() ? CGameServer::DefaultPath() : accounts,
                                   .doCrypt = doCrypt,
                                   .faults = std::exchange(nextFaults, {}),
                                   .clock = GameTime});
    EServerDb db = type == EServerType::Master ? EServerDb::Master : EServerDb::Develop;
    return {IpAddress::Loopback(), server->Port(), db, EServerSubType::Main};
}

void CLocalServer::SetFaults(std::vector<CFault> faults) {
    if (server)
        server->Faults().Set(std::move(faults));
    else
        nextFaults = std::move(faults);
}

void CLocalServer::Stop() {
    nextFaults.clear();
    server.reset();
    accounts.clear();
}

void CLocalServer::SetAccounts(std::string path) { accounts = std::move(path); }
CGameServer* CLocalServer::Running() { return server.get(); }
