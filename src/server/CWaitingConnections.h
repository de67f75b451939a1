#pragma once
#include "platform/network/TcpStream.h"
#include <list>
#include <mutex>

// Connections whose game has to send something. Their number is limited: one too many ends the oldest, unless its data
// has already arrived, because many players may connect at the same moment. Thread-safe.
class CWaitingConnections {
public:
    explicit CWaitingConnections(size_t most) : most(most) {}

    // Registers a connection until its game has sent what the server waits for, or until its end. The stream must
    // outlive this object.
    class CWaiting {
    public:
        CWaiting(CWaitingConnections& connections, TcpStream& stream);
        CWaiting(const CWaiting&) = delete;
        ~CWaiting() { End(); }
        void End();

    private:
        CWaitingConnections& connections;
        TcpStream& stream;
    };

private:
    const size_t most;
    std::mutex mutex;
    std::list<TcpStream*> streams; // oldest first
};
