#pragma once
#include "platform/network/TcpServer.h"
#include "server/CHitDispatcher.h"
#include "server/CServerPeer.h"

// The whole game server. It answers on this machine alone, from its making until its end. Its making doesn't wait for
// the disk.
class CGameServer {
public:
    struct SSettings {
        std::string path; // of the accounts
        int port = 0;     // 0: any free one
        bool doCrypt = true;
        std::vector<CFault> faults{};
        CHitDispatcher::Clock clock{}; // none: the machine's
        std::optional<int> seed{};
        std::string version{}; // of the games that it serves; none: any
    };

    explicit CGameServer(SSettings settings);

    bool IsListening() const { return listener.IsListening(); }
    bool OpenAccounts() { return dispatcher.Open(); } // the first request does it too
    CHitDispatcher& Dispatcher() { return dispatcher; }
    int Port() const { return listener.Port(); }
    CFaultScript& Faults() { return peer.faults; }

    static constexpr int defaultPort = 1103; // where whoever names a server himself asks for it
    static std::string DefaultPath();

private:
    Server::Response Serve(const CHitBase& hit, Server::OnDelivery* onDelivery);

    const std::string version;
    CHitDispatcher dispatcher;
    CServerPeer peer;
    TcpServer listener; // ends first
};
