#pragma once
#include "net/client/COutgoingPacket.h"
#include "net/wire/CPeerBase.h"
#include <deque>
#include <mutex>
#include <stop_token>

// The game's end of the link. Each request has a connection of its own: it is written, answered, acknowledged with a
// zero byte, and closed. Lives in a shared_ptr, because an exchange may outlast whoever asked for it.
class CClientSocket final : public CPeerBase, public std::enable_shared_from_this<CClientSocket> {
public:
    CClientSocket(std::shared_ptr<CBuildSettings> buildSettings, int maxConnections,
                  std::shared_ptr<const ICrypt> crypt, float timeoutTime);

    void SendData(COutgoingPacket message); // returns at once
    void Close();                           // drops what waits, ends what is under way, and tells nobody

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
