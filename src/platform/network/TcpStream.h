#pragma once
#include "platform/network/IpAddress.h"
#include "platform/network/NetFault.h"
#include <cstdint>
#include <memory>
#include <span>
#include <stop_token>

// A connection. Its calls wait, each with its own deadline, so they belong on Threads::Run. One thread at a time reads
// or writes; any thread may close.
class TcpStream {
public:
    TcpStream() = default;
    TcpStream(TcpStream&&) noexcept = default;
    TcpStream& operator=(TcpStream&& other) noexcept;
    ~TcpStream();

    // `stop` ends the waiting early.
    static TcpStream Connect(const IpAddress& address, int port, float seconds, NetFault& fault,
                             const std::stop_token& stop = {});
    bool IsOpen() const;

    // Waits for at least one byte. 0 without a fault: the peer has closed.
    size_t Read(std::span<uint8_t> into, float seconds, NetFault& fault);
    bool Write(std::span<const uint8_t> bytes, float seconds, NetFault& fault); // all of them
    size_t Available(); // bytes that can be read without waiting
    void Close();       // afterwards nothing touches a caller's buffer

private:
    friend class TcpServer;
    struct State;
    std::shared_ptr<State> state;
};
