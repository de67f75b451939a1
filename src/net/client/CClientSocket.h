#pragma once
#include "net/client/COutgoingPacket.h"
#include "net/wire/CPeerBase.h"
#include <deque>
#include <mutex>
#include <stop_token>

// The game's side of the connection. Each request has a connection of its own: send, receive the response, acknowledge
// it with a zero byte, close. Owned by a shared_ptr, because an exchange may outlive its caller.
class CClientSocket final : public CPeerBase, public std::enable_shared_from_this<CClientSocket> {
public:
    CClientSocket(std::shared_ptr<CBuildSettings> buildSettings, int maxConnections,
                  std::shared_ptr<const ICrypt> crypt, float timeoutTime);

    void SendData(COutgoingPacket message); // returns immediately
    void Close();                           // drops waiting messages and aborts running ones without calling back

private:
    void StartNext();
    void DoSendData(COutgoingPacket& message);
    SHitWrapper Exchange(const COutgoingPacket& message);
    EErrorState Connect(TcpStream& stream);

    std::mutex mutex;
    std::deque<std::shared_ptr<COutgoingPacket>> waiting;
    int running = 0;
    std::stop_source stop;
};
