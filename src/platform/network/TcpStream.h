#pragma once
#include "platform/network/IpAddress.h"
#include "platform/network/NetError.h"
#include <cstdint>
#include <memory>
#include <span>
#include <stop_token>

// A TCP connection. Its calls block until their timeout, so use them on Threads::Run. Only one thread at a time may
// read or write; any thread may close.
class TcpStream {
public:
    TcpStream() = default;
    TcpStream(TcpStream&&) noexcept = default;
    TcpStream& operator=(TcpStream&& other) noexcept;
    ~TcpStream();

    // `stop` cancels the attempt.
    static TcpStream Connect(const IpAddress& address, int port, float seconds, NetError& error,
                             const std::stop_token& stop = {});
    bool IsOpen() const;
    int64_t Number() const; // 1, 2, 3 ... in the order in which a TcpServer has accepted them; 0: opened by Connect

    // Waits for at least one byte. Returns 0 without an error if the peer has closed the connection.
    size_t Read(std::span<uint8_t> into, float seconds, NetError& error);
    bool Write(std::span<const uint8_t> bytes, float seconds, NetError& error); // writes all bytes
    void Close();    // afterwards no caller's buffer is accessed any more
    void EndInput(); // reads return only what has already arrived; any thread may call this

private:
    friend class TcpServer;
    struct State;
    std::shared_ptr<State> state;
};
