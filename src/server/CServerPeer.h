#pragma once
#include "net/wire/CPeerBase.h"
#include "server/CFaultScript.h"
#include "server/CWaitingConnections.h"
#include "server/Handlers.h"

// The server's side of a connection: one request, one response.
class CServerPeer final : public CPeerBase {
public:
    using Dispatcher =
        std::function<Server::Response(const CHitBase&, Server::OnDelivery* onDelivery, int64_t connection)>;

    CServerPeer(std::shared_ptr<CBuildSettings> buildSettings, std::shared_ptr<const ICrypt> crypt,
                Dispatcher dispatcher);

    void Serve(TcpStream stream); // returns after the game has confirmed the response
    CFaultScript faults;

private:
    SHitWrapper Receive(TcpStream& stream);
    Server::Response Respond(const SHitWrapper& request, const CFault& fault, Server::OnDelivery& onDelivery,
                             int64_t connection) const;
    void Send(TcpStream& stream, const CHitResponseBase& response, const CFault& fault);
    void SendDamaged(TcpStream& stream, const COutPacket& packet, const CFault& fault) const;

    const Dispatcher dispatcher;
    // Determines the memory for packets. The limits below leave some of it to connections that are being served, and
    // some of the usual 1024 file handles, of which each connection needs four.
    static constexpr int connections = 40;
    CWaitingConnections newConnections{2 * connections}; // without a valid request yet, which a tunnel delays
    // The game hasn't confirmed the response yet. Battles are apart: their price is refunded if another connection ends
    // the wait.
    CWaitingConnections unconfirmed{connections}, unconfirmedBattles{connections};
};
