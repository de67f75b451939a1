#pragma once
#include "net/wire/CPeerBase.h"
#include "server/CFaultScript.h"
#include "server/CStrangers.h"
#include "server/Handlers.h"

// The server's end of the link: one connection, one request, one answer.
class CServerPeer final : public CPeerBase {
public:
    using Desk = std::function<Server::Answer(const CHitBase&, Server::Settle* settle)>;

    CServerPeer(std::shared_ptr<CBuildSettings> buildSettings, std::shared_ptr<const ICrypt> crypt, Desk desk);

    void Serve(TcpStream stream); // until the game has its answer
    CFaultScript faults;

private:
    SHitWrapper Receive(TcpStream& stream);
    Server::Answer AnswerTo(const SHitWrapper& request, const CFault& fault, Server::Settle& settle) const;
    void Send(TcpStream& stream, const CHitResponseBase& answer, const CFault& fault);
    void SendSpoiled(TcpStream& stream, const COutPacket& packet, const CFault& fault) const;

    const Desk desk;
    CStrangers strangers;
};
