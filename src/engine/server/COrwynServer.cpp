/*
 * Works out which server to use and reports its address, and separately asks for the server's
 * status. Init must come first, since both requests use its settings. GetServerConfig picks a host
 * and port, from the settings alone or with the help of the downloaded version list, then resolves
 * the host and passes the result to a callback. Failed requests are reported through the
 * callbacks.
 */
#include "engine/server/COrwynServer.h"
#include "engine/server/ResolveHost.h"
#include "platform/core/Log.h"
#include "platform/network/Http.h"
#include "platform/storage/Json.h"

using SVersionEntry = COrwynServer::SVersionEntry;
DESCRIBE(SVersionEntry)
    FIELDS(MinVersion, Approval)
END

using SVersionServerConfigWrapper = COrwynServer::SVersionServerConfigWrapper;
DESCRIBE(SVersionServerConfigWrapper)
    FIELDS(data)
END

using SServerStatusData = COrwynServer::SServerStatusData;
DESCRIBE(SServerStatusData)
    FIELDS(status)
END

DESCRIBE(COrwynServer, Component)
END

// A local server accepts only connections from this machine: use the loopback address.
static Task<std::vector<IpAddress>> Addresses(const std::string& host) {
    if (!host.empty())
        return ResolveHost(host);
    // The promise is fulfilled before its task is returned, so callers can await both cases in the
    // same way.
    Promise<std::vector<IpAddress>> addresses;
    addresses.Set(std::vector{IpAddress::Loopback()});
    return addresses.GetTask();
}

const SVersionEntry* SVersionServerConfigWrapper::GetConfigForVersion(const Version& wanted) const {
    for (const SVersionEntry& entry : data)
        if (auto least = Version::Parse(entry.MinVersion); least && *least >= wanted)
            return &entry;
    return nullptr;
}

void COrwynServer::Init(std::string_view newVersion, EServerType type, bool local, std::string_view developHost,
                        int newDevelopPort, std::string_view masterHost, int newMasterPort, int approvalPort,
                        std::string_view newCdnUrl) {
    version = newVersion;
    serverType = type;
    localServer = local;
    developHostNameOrAddress = developHost;
    developPort = newDevelopPort;
    masterHostNameOrAddress = masterHost;
    masterPort = newMasterPort;
    masterApprovalPort = approvalPort;
    cdnUrl = newCdnUrl;
}

// The caller has to run the returned routine, whereas GetServerStatus starts its own.
Routine COrwynServer::GetServerConfig(ConfigDone done) {
    for (int frame = 0; frame < 4; frame++)
        co_await NextFrame();
    // This applies to a local server too, and comes before any call of done.
    if (serverType == EServerType::None)
        throw OutOfRange("serverType", "Nastav si typ serveru v CConfigServer");

    bool isMaster = serverType == EServerType::Master;
    std::optional<ServerHost> server;
    if (localServer) {
        server = isMaster ? ServerHost{"", masterPort, EServerDb::Master, EServerSubType::Main}
                          : ServerHost{"", developPort, EServerDb::Develop, EServerSubType::Main};
    } else if (!isMaster) {
        server = ServerHost{developHostNameOrAddress, developPort, EServerDb::Develop, EServerSubType::Main};
    } else {
        // Only a master server that isn't local needs the list; the other cases are settled by the
        // settings.
        std::shared_ptr<HttpRequest> request = Http::Get(cdnUrl + "/Data/VersionServerConfig.json");
        co_await request;
        if (request->Result() == HttpResult::Ok) {
            server = FindMasterServer(request->Text());
        } else {
            Log::Error(request->ErrorText());
            Log::Error("Server IP sync failed");
        }
    }
    // Reached with no server if the download failed, the list or the own version is unreadable, or
    // no entry fits.
    if (!server)
        co_return done(EErrorState::IpRequestFailed, nullptr);

    Task<std::vector<IpAddress>> addresses = Addresses(server->host);
    co_await addresses;
    if (addresses.Result().empty())
        co_return done(EErrorState::CantResolveHost, nullptr);
    // Only the first address is used, even if the host has several.
    IpAddress ip = addresses.Result().front();
    if (ip.IsNone() || server->port == 0)
        co_return done(EErrorState::IpRequestFailed, nullptr);
    // The callback gets a pointer to this local variable, so it must copy what it wants to keep.
    CServerConfig config{ip, ip.Text(), server->port, server->db, server->subType};
    done(EErrorState::Ok, &config);
}

// Empty if there is no server for this version.
std::optional<COrwynServer::ServerHost> COrwynServer::FindMasterServer(const std::string& versions) const {
    auto list = Json::Read<SVersionServerConfigWrapper>(versions);
    auto own = Version::Parse(version);
    if (!list)
        Log::Error("The list of servers cannot be read");
    // The entry points into list, which therefore has to live until the end of this method.
    const SVersionEntry* entry = list && own ? list->GetConfigForVersion(*own) : nullptr;
    if (!entry)
        return std::nullopt;
    // The approval server uses the develop host, but with a port and database of its own.
    if (entry->Approval)
        return ServerHost{developHostNameOrAddress, masterApprovalPort, EServerDb::MasterApproval,
                          EServerSubType::Approval};
    return ServerHost{masterHostNameOrAddress, masterPort, EServerDb::Master, EServerSubType::Main};
}

void COrwynServer::GetServerStatus(StatusDone done) { StartRoutine(AskStatus(std::move(done))); }

Routine COrwynServer::AskStatus(StatusDone done) {
    std::shared_ptr<HttpRequest> request = Http::Get(cdnUrl + "/Data/ServerStatus.json");
    co_await request;
    // Any result but Ok ends here with both flags false; a network error only adds a second
    // message.
    if (request->Result() != HttpResult::Ok) {
        Log::Error(request->ErrorText());
        if (request->Result() == HttpResult::NetworkError)
            Log::Error("Server status request failed");
        co_return done(false, false);
    }
    auto status = Json::Read<SServerStatusData>(request->Text());
    if (!status)
        Log::Error("The status of the server cannot be read");
    // An unreadable answer counts as a failed request. A readable one with status false gives true
    // and false: the request worked, but the server is down.
    done(status.has_value(), status && status->status);
}
