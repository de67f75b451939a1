#pragma once
#include "net/wire/CPeerBase.h"
#include "server/CFaultScript.h"
#include "server/CStrangers.h"
#include "server/Handlers.h"

// The server's end of the link: one connection, one request, one answer.
class CServerPeer final : public CPeerBase {
public:
    // The second function undoes what nobody should pay for who never got the answer.
    using Desk = std::function<Server::Answer(const CHitBase&, std::function<void()>* ifUnheard)>;

    CServerPeer(std::shared_ptr<CBuildSettings> pBuildSettings, std::shared_ptr<const ICrypt> pCrypt, Desk desk);

    void Serve(TcpStream stream); // until the game has its answer
    CFaultScript faults;

private:
    SHitWrapper Receive(TcpStream& stream);
    Server::Answer AnswerTo(const SHitWrapper& request, const CFault& fault, std::function<void()>& ifUnheard) const;
    void Send(TcpStream& stream, const CHitResponseBase& answer, const CFault& fault);
    void SendSpoiled(TcpStream& stream, const COutPacket& packet, const CFault& fault) const;

    const Desk desk;
    CStrangers strangers;
};
