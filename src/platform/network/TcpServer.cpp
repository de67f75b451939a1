#include "platform/network/TcpServer.h"
#include "platform/core/Log.h"
#include "platform/network/TcpState.h"
#include <list>
#include <thread>

struct TcpServer::State {
    struct Connection {
        std::weak_ptr<TcpStream::State> stream;
        std::atomic<bool> isOver = false;
        std::thread thread;
    };

    std::function<void(TcpStream)> handler;
    asio::io_context io;
    asio::ip::tcp::acceptor acceptor{io};
    std::list<Connection> connections; // only the listening thread touches it while it runs
    std::thread listening;

    void Accept() {
        auto next = std::make_shared<TcpStream::State>();
        acceptor.async_accept(next->socket, [this, next](const asio::error_code& code) {
            if (code == asio::error::operation_aborted)
                return;
            if (!code)
                Serve(next);
            Accept();
        });
    }

    void Serve(std::shared_ptr<TcpStream::State> state) {
        connections.remove_if([](Connection& one) {
            if (one.isOver)
                one.thread.join();
            return one.isOver.load();
        });
        Connection& connection = connections.emplace_back();
        connection.stream = state;
        TcpStream stream;
        stream.state = std::move(state);
        connection.thread = std::thread([this, &connection, stream = std::move(stream)]() mutable {
            try {
                handler(std::move(stream));
            } catch (...) {
                Log::Exception(std::current_exception());
            }
            connection.isOver = true;
        });
    }
};

TcpServer::TcpServer(const IpAddress& address, int port, std::function<void(TcpStream)> handler)
    : state(std::make_unique<State>()) {
    state->handler = std::move(handler);
    asio::ip::tcp::endpoint place(ToAsio(address), static_cast<uint16_t>(port));
    asio::error_code code;
    auto& acceptor = state->acceptor;
    acceptor.open(place.protocol(), code);
    acceptor.set_option(asio::socket_base::reuse_address(true), code);
    if (!acceptor.bind(place, code))
        acceptor.listen(asio::socket_base::max_listen_connections, code);
    if (code) {
        Log::Error("Cannot listen on port " + std::to_string(port) + ": " + code.message());
        acceptor.close(code);
        return;
    }
    state->Accept();
    state->listening = std::thread([io = &state->io] { io->run(); });
}

TcpServer::~TcpServer() {
    if (!state->listening.joinable())
        return;
    state->io.stop();
    state->listening.join();
    for (State::Connection& connection : state->connections) {
        if (auto stream = connection.stream.lock())
            stream->Close();
        connection.thread.join();
    }
}

bool TcpServer::IsListening() const { return state->listening.joinable(); }

int TcpServer::Port() const {
    asio::error_code ignored;
    return state->acceptor.local_endpoint(ignored).port();
}
