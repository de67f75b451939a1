/*
 * Accepts TCP connections on one listening thread and runs the handler for each on a thread of its
 * own. Accept, OnAccepted and AcceptLater form a loop that keeps either an accept or a retry timer
 * pending, so that io doesn't run out of work. Serve keeps only a weak reference to each stream,
 * through which the destructor closes those still open.
 */
#include "platform/network/TcpServer.h"
#include "platform/core/Log.h"
#include "platform/network/TcpState.h"
#include "platform/text/Text.h"
#include <asio/steady_timer.hpp>
#include <cerrno>
#include <fcntl.h>
#include <list>
#include <sys/resource.h>
#include <thread>
#include <unistd.h>

// Reserves the last file handles for the game's own files. The system always assigns the lowest free number.
static bool HasHandlesToSpare() {
    // With a limit of 1024, 991 as the lowest free number still passes (1023 < 1024), and 992
    // doesn't.
    constexpr rlim_t kept = 32;
    rlimit limit{};
    const int lowest = ::open("/", O_PATH | O_CLOEXEC);
    // Only EMFILE means that this process has no number left; after another error the accept may
    // still be tried.
    if (lowest < 0)
        return errno != EMFILE;
    ::close(lowest);
    return getrlimit(RLIMIT_NOFILE, &limit) != 0 || static_cast<rlim_t>(lowest) + kept < limit.rlim_cur;
}

struct TcpServer::State {
    struct Connection {
        std::weak_ptr<TcpStream::State> stream;
        std::atomic<bool> isOver = false;
        std::jthread thread; // joined when the connection is removed
    };

    std::function<void(TcpStream)> handler;
    asio::io_context io;
    asio::ip::tcp::acceptor acceptor{io};
    asio::steady_timer pause{io};
    bool isOutOfResources = false;     // too few file handles, threads or memory
    std::list<Connection> connections; // used only by the listening thread while that runs
    int64_t accepted = 0;
    std::thread listening;

    // While resources are short, new connections wait in the system's queue.
    void Accept() {
        if (!HasHandlesToSpare())
            return AcceptLater("too many files are open");
        try {
            // The socket belongs to the stream's own io, not the acceptor's, so its reads and
            // writes later run on the handler's thread.
            auto next = std::make_shared<TcpStream::State>();
            acceptor.async_accept(next->socket, [this, next](const asio::error_code& code) { OnAccepted(next, code); });
            isOutOfResources = false;
        } catch (const std::exception& error) {
            AcceptLater(error.what());
        }
    }

    void OnAccepted(const std::shared_ptr<TcpStream::State>& next, const asio::error_code& code) {
        if (code == asio::error::operation_aborted)
            return;
        // A client that gave up before it was accepted is no reason to wait. Other errors may
        // persist, and accepting again at once would spin.
        if (code && code != asio::error::connection_aborted)
            return AcceptLater(code.message());
        try {
            if (!code)
                Serve(next);
        } catch (const std::exception& error) {
            return AcceptLater(error.what());
        }
        Accept();
    }

    void AcceptLater(const std::string& why) {
        if (!std::exchange(isOutOfResources, true))
            Log::Error("No connection can be accepted now: " + why);
        pause.expires_after(std::chrono::milliseconds(100));
        pause.async_wait([this](const asio::error_code& code) {
            if (!code)
                Accept();
        });
    }

    void Serve(std::shared_ptr<TcpStream::State> state) {
        // Joining is quick here, because setting isOver is the last thing a thread does. A list
        // leaves the other entries in place, to which running threads hold references.
        connections.remove_if([](const Connection& one) { return one.isOver.load(); });
        Connection& connection = connections.emplace_back();
        connection.stream = state;
        state->number = ++accepted;
        TcpStream stream;
        stream.state = std::move(state);
        try {
            connection.thread = std::jthread([this, &connection, stream = std::move(stream)]() mutable {
                try {
                    handler(std::move(stream));
                } catch (...) {
                    Log::Exception(std::current_exception());
                }
                connection.isOver = true;
            });
        } catch (...) {
            // No thread has started, so the entry, which is still the last, can go. OnAccepted
            // then schedules a retry.
            connections.pop_back();
            throw;
        }
    }
};

TcpServer::TcpServer(const IpAddress& address, int port, std::function<void(TcpStream)> handler)
    : state(std::make_unique<State>()) {
    state->handler = std::move(handler);
    asio::ip::tcp::endpoint localEndpoint(ToAsio(address), static_cast<uint16_t>(port));
    asio::error_code code;
    auto& acceptor = state->acceptor;
    acceptor.open(localEndpoint.protocol(), code);
    acceptor.set_option(asio::socket_base::reuse_address(true), code);
    if (!acceptor.bind(localEndpoint, code))
        acceptor.listen(asio::socket_base::max_listen_connections, code);
    if (code) {
        Log::Error("Cannot listen on port " + ToText(port) + ": " + code.message());
        acceptor.close(code);
        return;
    }
    // Must come before the thread starts: run() returns at once if io has nothing pending.
    state->Accept();
    state->listening = std::thread([io = &state->io] { io->run(); });
}

TcpServer::~TcpServer() {
    if (!state->listening.joinable())
        return;
    state->io.stop();
    state->listening.join();
    // Closing all before joining any lets blocked reads and writes end together. A handler must
    // not destroy the server, since its thread would wait for itself.
    for (State::Connection& connection : state->connections)
        if (auto stream = connection.stream.lock())
            stream->Close();
    state->connections.clear();
}

bool TcpServer::IsListening() const { return state->listening.joinable(); }

// Asks the socket, so port 0 gives the number that the system chose. After a failed constructor
// the result is 0.
int TcpServer::Port() const {
    asio::error_code ignored;
    return state->acceptor.local_endpoint(ignored).port();
}
