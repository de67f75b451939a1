#include "platform/network/TcpServer.h"
#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <list>
#include <poll.h>
#include <sys/resource.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

namespace {
// A client that uses only one file handle.
struct Knocker {
    explicit Knocker(int port) : handle(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_port = htons(static_cast<uint16_t>(port));
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        EXPECT_EQ(connect(handle, reinterpret_cast<sockaddr*>(&place), sizeof place), 0);
    }
    Knocker(const Knocker&) = delete;
    ~Knocker() { close(handle); }
    bool IsServed() const {
        char byte = 7;
        pollfd answer{handle, POLLIN, 0};
        return write(handle, &byte, 1) == 1 && poll(&answer, 1, 5000) == 1 && read(handle, &byte, 1) == 1;
    }
    int handle;
};
} // namespace

TEST(HandleLimit, DelaysOnlyNewConnections) {
    TcpServer server(IpAddress::Loopback(), 0, [](TcpStream stream) {
        NetFault fault;
        uint8_t byte = 0;
        while (stream.Read({&byte, 1}, 5, fault) > 0)
            stream.Write({&byte, 1}, 5, fault);
    });
    Knocker early(server.Port());
    EXPECT_TRUE(early.IsServed());

    const int firstFree = dup(0);
    close(firstFree);
    rlimit usual{};
    getrlimit(RLIMIT_NOFILE, &usual);
    rlimit few{static_cast<rlim_t>(firstFree) + 16, usual.rlim_max};
    setrlimit(RLIMIT_NOFILE, &few);
    std::list<Knocker> late;
    for (int i = 0; i < 12; i++)
        late.emplace_back(server.Port());
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    EXPECT_TRUE(early.IsServed());
    setrlimit(RLIMIT_NOFILE, &usual);
    for (const Knocker& each : late)
        EXPECT_TRUE(each.IsServed());
}
