#pragma once
#include "platform/network/TcpServer.h"
#include "server/CHitDispatcher.h"
#include "server/CServerPeer.h"

// The complete game server. It accepts connections from this machine only, from construction to destruction. The
// constructor doesn't wait for the disk.
class CGameServer {
public:
    struct SSettings {
        std::string path; // of the database with the accounts
        int port = 0;     // 0: any free one
        bool doCrypt = true;
        std::vector<CFault> faults{};
        CHitDispatcher::Clock clock{}; // empty: the system's
        std::optional<int> seed{};
        std::string version{};      // required version of the game; empty: any
        bool replaceDamaged = true; // start without accounts if their file is damaged
    };

    explicit CGameServer(SSettings settings);

    bool IsListening() const { return listener.IsListening(); }
    bool OpenAccounts() { return dispatcher.Open(); } // otherwise the first request does it
    CHitDispatcher& Dispatcher() { return dispatcher; }
    int Port() const { return listener.Port(); }
    CFaultScript& Faults() { return peer.faults; }

    static constexpr int defaultPort = 1103; // the game connects to this port of a separate server
    static std::string DefaultPath();

private:
    Server::Response Serve(const CHitBase& hit, Server::OnDelivery* onDelivery, int64_t connection);

    const std::string version;
    CHitDispatcher dispatcher;
    CServerPeer peer;
    TcpServer listener; // last member: it must stop before the others are destroyed
};
