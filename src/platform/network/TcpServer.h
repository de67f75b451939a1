#pragma once
#include "platform/network/IpAddress.h"
#include "platform/network/TcpStream.h"
#include <functional>
#include <memory>

// Listens, and hands each new connection to the handler on a thread of its own. Its end closes all of them and waits
// for their handlers.
class TcpServer {
public:
    TcpServer(const IpAddress& address, int port, std::function<void(TcpStream)> handler); // port 0: any free one
    ~TcpServer();
    bool IsListening() const; // false: the port is taken
    int Port() const;

private:
    struct State;
    std::unique_ptr<State> state;
};
