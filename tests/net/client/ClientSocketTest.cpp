/*
 * Runs the client's socket against a scripted peer that misbehaves in a different way for each
 * case. Every failure has to be reported as one definite state, after which the same socket must
 * work again and have all its blocks back. StateOf makes this readable by turning the callbacks
 * into a return value. The last test closes a socket while requests are open, which must be quick
 * and call nobody back.
 */
#include "net/hits/AdminHits.h"
#include "net/hits/CLevelSeenRequest.h"
#include "platform/core/Threads.h"
#include "platform/storage/Bytes.h"
#include "tests/net/client/ScriptedPeer.h"
#include <gtest/gtest.h>
#include <thread>

using namespace std::chrono_literals;

// Sends a request and returns its result.
static EErrorState StateOf(CClientSocket& socket) {
    // Both callbacks hold a copy of this pointer, so the promise lives as long as either of them.
    // Only one of them may ever be called, since setting a promise twice throws.
    auto state = std::make_shared<std::promise<EErrorState>>();
    socket.SendData({std::make_unique<CLevelSeenRequest>(),
                     [=](std::unique_ptr<CHitResponseBase> response) { state->set_value(response->error); },
                     [=](EErrorState error, std::string_view) { state->set_value(error); }});
    auto future = state->get_future();
    EXPECT_EQ(future.wait_for(10s), std::future_status::ready);
    return future.get();
}

TEST(ClientSocket, RecoversFromEveryError) {
    ScriptedPeer peer;
    auto send = [](std::string bytes) {
        // The script keeps the connection open after sending, so the client sees a peer that has
        // fallen silent and not one that hangs up.
        return [bytes = std::move(bytes)](TcpStream& stream, const CHitBase&) {
            ScriptedPeer::Send(stream, AsBytes(bytes));
            ScriptedPeer::WaitForEnd(stream);
        };
    };
    // The head has 6 bytes: 4 for the length, one that stays 0 and the type of the hit. The length
    // includes the head, so head(6) announces an empty payload, and head(7) with "x" is a complete
    // packet whose single byte isn't JSON.
    auto head = [](int length) {
        std::string bytes(6, '\0');
        COutPacket::WriteLenght({reinterpret_cast<uint8_t*>(bytes.data()), 4}, length);
        bytes[5] = static_cast<char>(EHit::LevelSeenResponse);
        return bytes;
    };
    struct {
        const char* what;
        ScriptedPeer::Script script;
        EErrorState state;
    } cases[] = {
        {"silence", send(""), EErrorState::ConnectionTimeout},
        {"closes", [](TcpStream&, const CHitBase&) {}, EErrorState::ConnectionTimeout},
        {"half a packet", send(head(300)), EErrorState::ConnectionTimeout},
        {"half a length", send(head(300).substr(0, 2)), EErrorState::ConnectionTimeout},
        {"a length below its header", send(head(5)), EErrorState::DataTransferError},
        {"no payload", send(head(6)), EErrorState::DataTransferError},
        {"a negative length", send(head(-300)), EErrorState::DataTransferError},
        {"more than the blocks hold", send(head(2'400'000) + std::string(2'400'000, ' ')), EErrorState::TooLongData},
        {"no JSON", send(head(7) + "x"), EErrorState::InternalHitError},
        {"a failure",
         [&](TcpStream& stream, const CHitBase& hit) { peer.RespondWith(stream, hit, EErrorState::PlayerLocked); },
         EErrorState::PlayerLocked},
    };
    auto socket = peer.Socket(1);
    const int blocks = socket->bufferManager.FreeCount();
    for (auto& each : cases) {
        peer.Next(each.script);
        EXPECT_EQ(StateOf(*socket), each.state) << each.what;
        // The script applies to one request only. This second one gets a normal answer, if the
        // socket has recovered.
        EXPECT_EQ(StateOf(*socket), EErrorState::Ok) << "after " << each.what;
        // Blocks can still be in use when the result arrives, so they are counted once the threads
        // are idle.
        Threads::WaitUntilIdle();
        EXPECT_EQ(socket->bufferManager.FreeCount(), blocks) << each.what;
    }
    socket->buildSettings->SetServersConfig({IpAddress::Loopback(), 1, EServerDb::Develop, EServerSubType::Main});
    EXPECT_EQ(StateOf(*socket), EErrorState::ConnectionRejected) << "there is no server";
}

TEST(ClientSocket, TranslatesErrorCodesOfTheSystem) {
    // The timeouts of Linux and Windows, 110 and 10060, give the same state. Codes without a state
    // of their own, such as 5, end as DataTransferError.
    std::pair<int, EErrorState> cases[] = {
        {110, EErrorState::ConnectionTimeout},       {10060, EErrorState::ConnectionTimeout},
        {10054, EErrorState::ConnectionResetByPeer}, {10035, EErrorState::UnableToReadDatFromTransportConnection},
        {104, EErrorState::DataTransferError},       {5, EErrorState::DataTransferError},
    };
    for (auto [code, state] : cases)
        EXPECT_EQ(CPeerBase::GetErrorFromException({NetErrorKind::Other, code, ""}), state) << code;
}

TEST(ClientSocket, ClosesImmediatelyWithoutCallbacks) {
    ScriptedPeer peer;
    auto socket = peer.Socket(20);
    std::promise<void> isUnderWay;
    peer.Next([&](TcpStream& stream, const CHitBase&) {
        isUnderWay.set_value();
        ScriptedPeer::WaitForEnd(stream);
    });
    std::atomic<int> calls = 0;
    for (int i = 0; i < 2; i++)
        socket->SendData({std::make_unique<CLevelSeenRequest>(), [&](std::unique_ptr<CHitResponseBase>) { calls++; },
                          [&](EErrorState, std::string_view) { calls++; }});
    // Waits until the peer has received the first request, so that Close really interrupts one
    // that is under way.
    isUnderWay.get_future().wait();
    auto begin = std::chrono::steady_clock::now();
    socket->Close();
    socket.reset();
    // A late callback would run before this returns, and would still be counted below.
    Threads::WaitUntilIdle();
    EXPECT_LT(std::chrono::steady_clock::now() - begin, 2s);
    EXPECT_EQ(calls, 0);
}
