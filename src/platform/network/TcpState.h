// Internals of a connection, shared by TcpStream and TcpServer. Include it only in this folder.
#pragma once
#include "platform/network/TcpStream.h"

// Only one thread at a time runs a connection, under its lock, so asio needs no fences. The thread checker doesn't
// support them.
#define ASIO_DISABLE_FENCED_BLOCK
#include <asio/io_context.hpp>
#include <asio/ip/tcp.hpp>
#include <asio/post.hpp>
#include <asio/write.hpp>
#include <atomic>
#include <chrono>
#include <mutex>

struct TcpStream::State {
    asio::io_context io;
    asio::ip::tcp::socket socket{io};
    std::mutex working; // locked while a call runs `io`
    std::atomic<bool> isClosed = false;
    int64_t number = 0;

    void Close();
    void EndInput();

    // Runs one socket operation until it ends or times out. Returns the number of bytes transferred.
    template <class Start> size_t Run(float seconds, NetError& error, Start start) {
        std::lock_guard lock(working);
        asio::error_code code = asio::error::not_connected;
        size_t count = 0;
        bool isDone = isClosed;
        if (!isDone) {
            start([&](const asio::error_code& result, size_t moved = 0) {
                code = result;
                count = moved;
                isDone = true;
            });
            io.restart();
            io.run_for(std::chrono::duration_cast<std::chrono::nanoseconds>(std::chrono::duration<float>(seconds)));
        }
        // A long write consists of several operations, so cancel until the last one has ended.
        const bool isLate = !isDone;
        while (!isDone) {
            asio::error_code ignored;
            socket.cancel(ignored);
            io.restart();
            io.run_for(std::chrono::milliseconds(1));
        }
        if (isLate && code == asio::error::operation_aborted)
            code = asio::error::timed_out;
        error = code == asio::error::eof ? NetError() : ErrorOf(code);
        return count;
    }

    static NetError ErrorOf(const asio::error_code& code);
};

inline asio::ip::address ToAsio(const IpAddress& address) {
    if (address.isV6)
        return asio::ip::address_v6(address.bytes);
    return asio::ip::address_v4({address.bytes[0], address.bytes[1], address.bytes[2], address.bytes[3]});
}

inline IpAddress FromAsio(const asio::ip::address& address) {
    IpAddress result{address.is_v6(), {}};
    if (result.isV6)
        result.bytes = address.to_v6().to_bytes();
    else
        std::ranges::copy(address.to_v4().to_bytes(), result.bytes.begin());
    return result;
}
