#pragma once
#include "platform/network/IpAddress.h"
#include "platform/network/TcpStream.h"
#include <functional>
#include <memory>

// Accepts connections and runs the handler for each of them on its own thread. The destructor closes all connections
// and waits for their handlers.
class TcpServer {
public:
    TcpServer(const IpAddress& address, int port, std::function<void(TcpStream)> handler); // port 0: any free port
    ~TcpServer();
    bool IsListening() const; // false if the port is in use
    int Port() const;

private:
    struct State;
    std::unique_ptr<State> state;
};
