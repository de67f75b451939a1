#pragma once
#include "platform/network/TcpStream.h"
#include <list>
#include <mutex>

// The connections that have not sent a readable request yet. They must leave room for the others: when one too many
// comes, the oldest is closed. Any thread.
class CNewConnections {
public:
    static constexpr size_t MOST = 40;

    // One of them, until it is known or gone. The stream outlives it.
    class CNewConnection {
    public:
        CNewConnection(CNewConnections& newConnections, TcpStream& stream);
        CNewConnection(const CNewConnection&) = delete;
        ~CNewConnection() { End(); }
        void End();

    private:
        CNewConnections& newConnections;
        TcpStream& stream;
    };

private:
    std::mutex mutex;
    std::list<TcpStream*> streams; // the oldest first
};
