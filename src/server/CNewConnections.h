#pragma once
#include "platform/network/TcpStream.h"
#include <list>
#include <mutex>

// Connections that haven't sent a valid request yet. Their number is limited: one too many closes the oldest.
// Thread-safe.
class CNewConnections {
public:
    static constexpr size_t MOST = 40;

    // Registers a connection until its first valid request or its end. The stream must outlive this object.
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
    std::list<TcpStream*> streams; // oldest first
};
