/*
 * Blocking TCP calls built on asio's asynchronous operations. Connect, Read and Write each hand
 * one operation to State::Run, which drives the connection's own io on the calling thread until
 * the operation ends or time runs out. Close and EndInput may come from other threads, so they
 * post their work to the same io instead of touching the socket directly.
 */
#include "platform/network/TcpStream.h"
#include "platform/network/TcpState.h"
#include <cerrno>

NetError TcpStream::State::ErrorOf(const asio::error_code& code) {
    static constexpr std::pair<int, NetErrorKind> kinds[] = {
        {ETIMEDOUT, NetErrorKind::TimedOut},       {ECONNRESET, NetErrorKind::Reset},
        {ECONNABORTED, NetErrorKind::Reset},       {EAGAIN, NetErrorKind::WouldBlock},
        {ENETDOWN, NetErrorKind::NetworkDown},     {ENETUNREACH, NetErrorKind::NetworkDown},
        {EHOSTUNREACH, NetErrorKind::NetworkDown}, {ENOTCONN, NetErrorKind::NotConnected},
        {EBADF, NetErrorKind::NotConnected},       {ECANCELED, NetErrorKind::NotConnected}, // closed during the call
        {ESHUTDOWN, NetErrorKind::ShutDown},       {EPIPE, NetErrorKind::ShutDown},
    };
    if (!code)
        return {};
    for (auto [number, kind] : kinds)
        if (code.value() == number)
            return {kind, number, code.message()};
    return {NetErrorKind::Other, code.value(), code.message()};
}

void TcpStream::State::Close() {
    if (isClosed.exchange(true))
        return;
    auto close = [this] {
        asio::error_code ignored;
        socket.shutdown(asio::ip::tcp::socket::shutdown_both, ignored);
        socket.close(ignored);
    };
    // If a call is running on another thread, it executes `close` itself and ends.
    asio::post(io, close);
    // Waits until a running call has left io. restart() is needed because io stops when it runs
    // out of work; run() then executes `close` if no call has done so.
    std::lock_guard lock(working);
    io.restart();
    io.run();
}

// The thread that reads or writes executes this itself, now or in its next call.
void TcpStream::State::EndInput() {
    asio::post(io, [this] {
        asio::error_code ignored;
        socket.shutdown(asio::ip::tcp::socket::shutdown_receive, ignored);
    });
}

TcpStream& TcpStream::operator=(TcpStream&& other) noexcept {
    // The old connection moves into `other` and is closed when that is destroyed, for a temporary
    // at the end of the statement.
    std::swap(state, other.state);
    return *this;
}

TcpStream::~TcpStream() { Close(); }

TcpStream TcpStream::Connect(const IpAddress& address, int port, float seconds, NetError& error,
                             const std::stop_token& stop) {
    TcpStream stream;
    stream.state = std::make_shared<State>();
    // A token that is already stopped closes the state here, and Run then reports NotConnected
    // without trying.
    std::stop_callback closing(stop, [state = stream.state] { state->Close(); }); // the callback may outlive the stream
    asio::ip::tcp::endpoint peer(ToAsio(address), static_cast<uint16_t>(port));
    stream.state->Run(seconds, error, [&](auto done) { stream.state->socket.async_connect(peer, done); });
    if (error)
        return {};
    asio::error_code ignored;
    stream.state->socket.set_option(asio::ip::tcp::no_delay(true), ignored);
    return stream;
}

// Knows only about Close on this side; a peer that has gone shows up in Read or Write.
bool TcpStream::IsOpen() const { return state && !state->isClosed; }
int64_t TcpStream::Number() const { return state ? state->number : 0; }

// An empty span would also return 0 without an error, just like a closed peer.
size_t TcpStream::Read(std::span<uint8_t> into, float seconds, NetError& error) {
    if (!state) {
        error = State::ErrorOf(asio::error::not_connected);
        return 0;
    }
    return state->Run(seconds, error,
                      [&](auto done) { state->socket.async_read_some(asio::buffer(into.data(), into.size()), done); });
}

bool TcpStream::Write(std::span<const uint8_t> bytes, float seconds, NetError& error) {
    if (!state) {
        error = State::ErrorOf(asio::error::not_connected);
        return false;
    }
    // The timeout covers the whole write. After a failure, some of the bytes may have been sent.
    state->Run(seconds, error,
               [&](auto done) { asio::async_write(state->socket, asio::buffer(bytes.data(), bytes.size()), done); });
    return !error;
}

void TcpStream::Close() {
    if (state)
        state->Close();
}

void TcpStream::EndInput() {
    if (state)
        state->EndInput();
}
