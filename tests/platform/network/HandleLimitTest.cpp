/*
 * Checks that a server which runs out of file handles keeps serving its open connection and
 * accepts the waiting ones once handles are free again. Client and server share one process, so
 * each served connection costs two handles.
 */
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
struct TestClient {
    explicit TestClient(int port) : handle(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_port = htons(static_cast<uint16_t>(port));
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        EXPECT_EQ(connect(handle, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
    }
    TestClient(const TestClient&) = delete;
    ~TestClient() { close(handle); }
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
        NetError error;
        uint8_t byte = 0;
        while (stream.Read({&byte, 1}, 5, error) > 0)
            stream.Write({&byte, 1}, 5, error);
    });
    TestClient early(server.Port());
    EXPECT_TRUE(early.IsServed());

    // dup returns the lowest free handle number, which shows where the free range begins.
    const int firstFree = dup(0);
    close(firstFree);
    rlimit usual{};
    getrlimit(RLIMIT_NOFILE, &usual);
    // Of about 16 free handles the 12 clients take 12, so only a few are left for the server's
    // ends. The other connections wait in the system's queue.
    rlimit few{static_cast<rlim_t>(firstFree) + 16, usual.rlim_max};
    setrlimit(RLIMIT_NOFILE, &few);
    // A list builds its elements in place, and TestClient can't be copied or moved.
    std::list<TestClient> late;
    for (int i = 0; i < 12; i++)
        late.emplace_back(server.Port());
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    EXPECT_TRUE(early.IsServed());
    setrlimit(RLIMIT_NOFILE, &usual);
    for (const TestClient& each : late)
        EXPECT_TRUE(each.IsServed());
}
