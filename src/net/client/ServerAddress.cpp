// CServerHits: the server's address and status.
#include "app/bundles/CBundleServer.h"
#include "app/config/CConfigServer.h"
#include "data/CVersionAsset.h"
#include "engine/AsyncResult.h"
#include "engine/server/COrwynServer.h"
#include "engine/server/ResolveHost.h"
#include "net/client/CServerClient.h"
#include "net/client/CServerHits.h"
#include "net/wire/SServerIpConfigWrapper.h"
#include "platform/core/Errors.h"
#include "platform/core/Log.h"
#include "platform/network/Http.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"
#include "server/CLocalServer.h"
#include "services/CAnalytics.h"

constexpr int masterPort = 1100, developPort = 1103;

// Only Master and Develop have a port. Any other type throws here, and since
// GetDefaultServerConfig asks for the port first, it throws before a host is looked up.
int CServerHits::GetDefaultServerPort(EServerType serverType) {
    switch (serverType) {
    case EServerType::Master:
        return masterPort;
    case EServerType::Develop:
        return developPort;
    default:
        throw OutOfRange("pServerType", "Nastav si typ serveru v CConfigServer");
    }
}

// Hands the address to the build settings of the current client. Without a client the address is
// dropped, so the client has to exist before InitServerIp gets this far.
void CServerHits::StoreAddress(const CServerConfig& address) {
    if (serverClient)
        serverClient->BuildSettings().SetServersConfig(address);
}

static void ReportIpError(const std::string& why) {
    Log::Error(why);
    CAnalytics::LogIpFetchError(why);
}

// Finds the server in the configuration. Its address is None if it can't be resolved.
static Routine GetDefaultServerConfig(EServerType type, AsyncResult<CServerConfig> done) {
    const CConfigServer& config = *CConfigServer::Instance();
    const int port = CServerHits::GetDefaultServerPort(type);
    const bool isMaster = type == EServerType::Master;
    // Suspends until the lookup ends. Of several addresses the first is taken; an empty list
    // leaves a None address for the check below.
    Task<std::vector<IpAddress>> found = ResolveHost(isMaster ? config.liveHost : config.developAddress);
    co_await found;
    IpAddress ip = found.Result().empty() ? IpAddress() : found.Result().front();
    // Only Master has a fallback, used with the same port. If liveFallback does not parse either,
    // the address stays None, which InitServerIp turns into CantResolveHost.
    if (ip.IsNone() && isMaster) {
        ReportIpError("No address found for " + config.liveHost);
        ip = IpAddress::Parse(config.liveFallback).value_or(IpAddress());
    }
    done({ip, port, EServerDb::None, EServerSubType::Main});
}

// Finds the server for this version in the published list. Empty if there is none, or after an error.
static Routine FindPublishedServer(AsyncResult<std::optional<CServerConfig>> done) {
    std::shared_ptr<HttpRequest> request = Http::Get(CBundleServer::Url() + "/ServerIpConfig.json");
    co_await request;
    if (request->Result() != HttpResult::Ok) {
        ReportIpError(request->ErrorText());
        Log::Error("Server IP sync failed");
        co_return done();
    }
    // Find explains a failure through this string. If it finds no entry and leaves the string
    // empty, nothing is reported and the default address simply stays in use.
    std::string why;
    const auto entry = SServerIpConfigWrapper::Find(request->Text(), CVersionAsset::Instance()->MajorVersion(), why);
    if (!entry) {
        if (!why.empty())
            ReportIpError(why);
        co_return done();
    }
    Task<std::vector<IpAddress>> addresses = ResolveHost(entry->ServerIp);
    co_await addresses;
    if (addresses.Result().empty()) {
        ReportIpError("Ip adresses on " + entry->ServerIp + " are empty");
        co_return done();
    }
    done(CServerConfig(addresses.Result().front(), entry->ServerPort, EServerDb::Master, EServerSubType::Main));
}

// Tries the sources in order: the server inside the game, the configured host, then the published
// list. On each path that ends normally onComplete is called once, as the last step.
Routine CServerHits::InitServerIp(OnError onComplete) {
    for (int frame = 0; frame < 4; frame++)
        co_await NextFrame();

    const CConfigServer& config = *CConfigServer::Instance();
    if (config.localServer) {
        Log::Info("The game server runs inside the game");
        StoreAddress(CLocalServer::Start(config.serverType, config.doCrypt));
        co_return onComplete(EErrorState::Ok);
    }

    // The routine receives a copy of this object, yet the result is read from the original, so
    // copies have to share one result.
    const AsyncResult<CServerConfig> found;
    co_await GetDefaultServerConfig(config.serverType, found);
    const CServerConfig server = found.Result();
    // Stored even when the address is None, so after CantResolveHost the settings hold the
    // unresolved address.
    StoreAddress(server);
    if (server.ip.IsNone()) {
        Log::Error("The game server has no address");
        co_return onComplete(EErrorState::CantResolveHost);
    }
    Log::Info("The game server is at " + server.ToText());

    // The published list can only replace a default address that has already been stored. If it
    // brings nothing, the default stays and the outcome is still Ok.
    if (config.serverType == EServerType::Master) {
        const AsyncResult<std::optional<CServerConfig>> published;
        co_await FindPublishedServer(published);
        if (published.Result())
            StoreAddress(*published.Result());
    }
    onComplete(EErrorState::Ok);
}

void CServerHits::GetServerStatus(std::function<void(bool)> onComplete, std::function<void(bool)> onFail) {
    StartRoutine(DoGetServerStatus(std::move(onComplete), std::move(onFail)));
}

// Calls exactly one of the callbacks. onComplete gets the published status; onFail gets false for
// a network error and true if an answer was unreadable or the request failed otherwise. Both are
// taken by value because the coroutine's frame must own them while the request is pending.
Routine CServerHits::DoGetServerStatus(std::function<void(bool)> onComplete, std::function<void(bool)> onFail) {
    std::shared_ptr<HttpRequest> request = Http::Get(CBundleServer::Url() + "/ServerStatus.json");
    co_await request;
    if (request->Result() == HttpResult::Ok) {
        if (auto status = Json::Read<COrwynServer::SServerStatusData>(request->Text()))
            co_return onComplete(status->status);
        Log::Error("The status of the server cannot be read");
        co_return onFail(true);
    }
    Log::Error(request->ErrorText());
    bool isNetwork = request->Result() == HttpResult::NetworkError;
    if (!isNetwork)
        Log::Error("Server status request failed");
    onFail(!isNetwork);
}
