/*
 * Runs clients against small loopback servers whose handlers misbehave in chosen ways, and checks
 * which error, text and delay the client sees. Port 0 lets the system pick a free port, which the
 * test then asks for with Port. A handler ends its connection by returning. The time limits on
 * both sides are chosen against each other, so that the side that should give up first has the
 * shorter one.
 */
#include "platform/network/Network.h"
#include "platform/core/Threads.h"
#include "platform/network/Http.h"
#include "platform/network/TcpServer.h"
#include "platform/storage/Bytes.h"
#include "platform/text/Text.h"
#include <chrono>
#include <future>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <thread>

using namespace std::chrono_literals;

namespace {
// Reads until the peer closes the connection, an error occurs, or the text ends with `end`.
std::string ReadAll(TcpStream& stream, float seconds, NetError& error, std::string_view end = "\n") {
    // Reading single bytes never takes anything beyond `end`, so a second call can continue with
    // what follows, as the echo handler does. The limit applies to each byte, not to the whole
    // text. What arrived before an error is still returned.
    std::string text;
    uint8_t byte = 0;
    while (!text.ends_with(end) && stream.Read({&byte, 1}, seconds, error) > 0)
        text += static_cast<char>(byte);
    return text;
}

void Send(TcpStream& stream, std::string_view text) {
    // The error stays local, so a failed write shows up in what the caller reads next.
    NetError error;
    stream.Write(AsBytes(text), 5, error);
}

float SecondsOf(const std::function<void()>& work) {
    auto begin = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<float>(std::chrono::steady_clock::now() - begin).count();
}
} // namespace

TEST(Network, HandlesSilentClosingAndSlowPeers) {
    TcpServer server(IpAddress::Loopback(), 0, [](TcpStream stream) {
        NetError error;
        std::string command = ReadAll(stream, 5, error);
        // A "close" command matches neither branch, so the handler returns at once and the client
        // sees an orderly end without an error.
        if (command == "silent\n")
            ReadAll(stream, 5, error);
        if (command == "trickle\n")
            for (char c : std::string("drops\n")) {
                // Each byte goes out on its own, so the client has to continue after short reads
                // instead of taking the first one for the whole answer.
                Send(stream, {&c, 1});
                std::this_thread::sleep_for(20ms);
            }
    });
    ASSERT_TRUE(server.IsListening());
    struct {
        const char *command, *answer;
        NetErrorKind error;
    } cases[] = {
        {"silent\n", "", NetErrorKind::TimedOut},
        {"close\n", "", NetErrorKind::None},
        {"trickle\n", "drops\n", NetErrorKind::None},
    };
    for (auto& each : cases) {
        NetError error;
        TcpStream stream = TcpStream::Connect(IpAddress::Loopback(), server.Port(), 5, error);
        ASSERT_FALSE(error) << error.text;
        Send(stream, each.command);
        const float patience = each.error == NetErrorKind::TimedOut ? 0.1f : 5;
        EXPECT_EQ(ReadAll(stream, patience, error), each.answer);
        EXPECT_EQ(error.kind, each.error) << each.command << error.text;
    }
}

TEST(Network, ReportsBlockedWritesAndBrokenConnections) {
    std::promise<void> end;
    // The handler never reads, so the buffers of both sockets fill up and the write of 32 MiB must
    // block. A promise gives out its future only once, so this server can take just one
    // connection.
    TcpServer server(IpAddress::Loopback(), 0, [&](const TcpStream&) { end.get_future().wait(); });
    NetError error;
    TcpStream stream = TcpStream::Connect(IpAddress::Loopback(), server.Port(), 5, error);
    Bytes much(32 << 20);
    EXPECT_FALSE(stream.Write(much, 0.1f, error));
    EXPECT_EQ(error.kind, NetErrorKind::TimedOut);
    end.set_value(); // the server closes with unread data, which resets the connection
    // Some writes may still succeed until the reset arrives. Which of the two errors ends the loop
    // depends on timing.
    while (stream.Write(much, 5, error)) {
    }
    EXPECT_TRUE(error.kind == NetErrorKind::Reset || error.kind == NetErrorKind::ShutDown) << error.text;

    int port = server.Port();
    {
        TcpServer taken(IpAddress::Loopback(), port, {});
        EXPECT_FALSE(taken.IsListening());
    }
    // The test relies on nothing listening on port 1, so that the connection is refused at once.
    TcpStream::Connect(IpAddress::Loopback(), 1, 5, error);
    EXPECT_EQ(error.kind, NetErrorKind::Other) << "refused";
    TcpStream().Read(much, 1, error);
    EXPECT_EQ(error.kind, NetErrorKind::NotConnected);
}

TEST(Network, ClosingFromAnotherThreadEndsARead) {
    TcpServer server(IpAddress::Loopback(), 0, [](TcpStream stream) {
        NetError error;
        ReadAll(stream, 10, error);
    });
    NetError error;
    TcpStream stream = TcpStream::Connect(IpAddress::Loopback(), server.Port(), 5, error);
    auto buffer = std::make_unique<uint8_t[]>(16);
    std::thread reader([&] { stream.Read({buffer.get(), 16}, 10, error); });
    // The pause lets the reader get into its blocking Read before the stream is closed.
    std::this_thread::sleep_for(50ms);
    EXPECT_LT(SecondsOf([&] { stream.Close(); }), 5);
    // Close may return only when the Read on the other thread has finished with the buffer, as it
    // is freed right here. The error is looked at after join, because the reader writes it.
    buffer.reset(); // the reader must not write into it any more
    reader.join();
    EXPECT_EQ(error.kind, NetErrorKind::NotConnected);
}

TEST(Network, ResolvesThisMachineWithoutANetwork) {
    EXPECT_EQ(Network::Resolve("localhost").at(0).Text(), "127.0.0.1");
    EXPECT_EQ(Network::Resolve("::1").at(0).Text(), "::1");
    // The top-level name "invalid" is reserved and never resolves.
    EXPECT_TRUE(Network::Resolve("no.such.name.invalid").empty());
}

TEST(Network, HttpReportsInvalidAndForbiddenResponses) {
    TcpServer server(IpAddress::Loopback(), 0, [](TcpStream stream) {
        NetError error;
        std::string question = ReadAll(stream, 5, error, "\r\n\r\n");
        // This keeps the method and the path, such as "GET /good". A path without a branch below,
        // such as "/closed", gets no answer before the connection ends.
        std::string path = question.substr(0, question.find(" HTTP"));
        if (path == "GET /good")
            Send(stream, "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\ngood");
        else if (path == "POST /echo")
            Send(stream, "HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n" + ReadAll(stream, 5, error, "}"));
        else if (path == "GET /missing")
            Send(stream, "HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\nnone");
        else if (path == "GET /cut")
            Send(stream, "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf");
        else if (path == "GET /garbage")
            Send(stream, "good day to you\r\n\r\n");
        else if (path == "GET /elsewhere")
            Send(stream, "HTTP/1.1 302 Found\r\nLocation: http://example.com/\r\nContent-Length: 0\r\n\r\n");
        else if (path == "GET /silent")
            ReadAll(stream, 10, error);
    });
    std::string root = "http://127.0.0.1:" + ToText(server.Port());
    struct {
        std::string url;
        HttpResult result;
        const char* text;
    } cases[] = {
        {root + "/good", HttpResult::Ok, "good"},
        {root + "/missing", HttpResult::StatusError, "none"},
        {root + "/cut", HttpResult::NetworkError, "half"},
        {root + "/garbage", HttpResult::NetworkError, ""},
        {root + "/elsewhere", HttpResult::NetworkError, ""},
        {root + "/closed", HttpResult::NetworkError, ""},
        {root + "/silent", HttpResult::NetworkError, ""},
        {"http://example.com/", HttpResult::NetworkError, ""},
        {"http://localhost@example.com/", HttpResult::NetworkError, ""},
        {"http://127.0.0.1.example.com/", HttpResult::NetworkError, ""},
        {"file:///etc/hostname", HttpResult::NetworkError, ""},
        {"https://127.0.0.1:" + ToText(server.Port()) + "/good", HttpResult::NetworkError, ""},
        {"nonsense", HttpResult::NetworkError, ""},
    };
    Http::SetTimeout(4); // long enough for a busy machine
    std::vector<std::shared_ptr<HttpRequest>> calls;
    // All requests are started before the first wait, so they run side by side. The echo comes
    // last and has no entry in cases, which keeps the indices of both lists equal.
    for (auto& each : cases)
        calls.push_back(Http::Get(each.url));
    calls.push_back(Http::Post(root + "/echo", "{\"a\":1}"));
    for (auto& call : calls)
        while (!call->IsDone())
            std::this_thread::sleep_for(1ms);
    // The longer limit matters for the aborted request below: the client would wait 20 seconds and
    // the handler 10, so an end within 5 can only come from Abort.
    Http::SetTimeout(20);
    for (size_t i = 0; i < std::size(cases); i++) {
        EXPECT_EQ(calls[i]->Result(), cases[i].result) << cases[i].url;
        EXPECT_EQ(calls[i]->Text(), cases[i].text) << cases[i].url;
        EXPECT_EQ(calls[i]->ErrorText().empty(), cases[i].result == HttpResult::Ok) << cases[i].url;
    }
    EXPECT_EQ(calls.back()->Text(), "{\"a\":1}");

    auto dropped = Http::Get(root + "/silent");
    dropped->Abort();
    EXPECT_LT(SecondsOf([&] {
                  while (!dropped->IsDone())
                      std::this_thread::sleep_for(1ms);
              }),
              5);
}
