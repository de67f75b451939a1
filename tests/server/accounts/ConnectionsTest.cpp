/*
 * Checks, mostly over loopback sockets, that the account server answers many players in parallel,
 * and that connections which stay silent or send broken data don't keep others from being served.
 * Player walks the whole path of a client: it packs a request, sends it on a new connection, then
 * reads and decodes the answer. Other tests write raw bytes to a CGameServer, to a CServerPeer or
 * to a handler of their own. The last two call the decrypting and unpacking code directly.
 */
#include "net/hits/CHitConnectRequest.h"
#include "net/wire/CClientCrypt.h"
#include "net/wire/KLC.h"
#include "platform/storage/Cipher.h"
#include "platform/text/Text.h"
#include "server/CGameServer.h"
#include "server/CServerCrypt.h"
#include "tests/platform/storage/KilledProcess.h"
#include <future>
#include <gtest/gtest.h>
#include <latch>
#include <semaphore>
#include <thread>

namespace {
TcpStream ConnectTo(int port) {
    NetError error;
    return TcpStream::Connect(IpAddress::Loopback(), port, 5, error);
}

// A well-behaved client, which only asks for its name.
class Player {
public:
    explicit Player(int port) : port(port) {}

    // The device id is also the nickname, so the name in the answer shows whose account was
    // served. Each call opens its own connection and buffers, and several threads share one Player
    // this way. If the answer is of another type, the name of its error is returned, so that a
    // failed comparison tells the reason.
    std::string NameOf(const std::string& device) {
        TcpStream stream = ConnectTo(port);
        CHitConnectRequest request;
        request.deviceId = request.nickName = device;
        CBufferManager::CUser user(game.bufferManager);
        COutPacket out(game.bufferManager);
        game.outDataPreparer.PrepareOutgoingData(request, out, true, false);
        CInPacket in(game.bufferManager);
        if (game.Write(stream, out) != EErrorState::Ok || game.ReadClientInput(stream, in) != EErrorState::Ok)
            return "no answer";
        SHitWrapper response = game.inDataPreparer.DecodeIncomingHit(in, true, false);
        auto* connected = dynamic_cast<CHitConnectResponse*>(response.hit.get());
        return connected ? connected->userInfo.name : EnumName(response.error);
    }

private:
    static std::shared_ptr<const ICrypt> Crypt() {
        const KLC keys = KLC::Instance();
        return std::make_shared<CClientCrypt>(keys.r1, keys.r2, keys.r3, keys.r4);
    }
    const int port;
    CPeerBase game{std::make_shared<CBuildSettings>(true, false, EServerType::Develop, true), 8, 5, Crypt(),
                   CIncomingDataPreparer::ETakes::Responses};
};
} // namespace

TEST(Connections, RunInParallelWithoutMixingUpAccounts) {
    ScratchFolder folder;
    CGameServer server({.path = folder.Path("accounts.db")});
    Player game(server.Port());
    std::vector<std::thread> players;
    for (int i = 0; i < 6; i++)
        players.emplace_back([&, device = "player " + ToText(i)] {
            for (int hit = 0; hit < 5; hit++)
                EXPECT_EQ(game.NameOf(device), device);
        });
    for (std::thread& player : players)
        player.join();
}

// A busy server reads a request only after it has accepted many more connections.
TEST(Connections, AreAllServedWhenManyBeginAtOnce) {
    constexpr size_t most = 3, count = most + 1;
    CWaitingConnections newConnections(most);
    std::latch accepted(count), over(count);
    std::atomic<size_t> served = 0;
    TcpServer server(IpAddress::Loopback(), 0, [&](TcpStream stream) {
        const CWaitingConnections::CWaiting connection(newConnections, stream);
        // With room for three, the fourth connection exceeds the limit. No handler reads before
        // all four are registered in newConnections, so this happens however fast the threads are.
        // Even then, the request of the oldest one has to be readable.
        accepted.arrive_and_wait();
        uint8_t request = 0;
        NetError error;
        served += stream.Read({&request, 1}, 5, error);
        over.count_down();
    });
    std::vector<TcpStream> players;
    for (size_t i = 0; i < count; i++) {
        NetError error;
        players.push_back(ConnectTo(server.Port()));
        EXPECT_TRUE(players.back().Write(AsBytes(std::string_view("?")), 5, error));
    }
    over.wait();
    EXPECT_EQ(served, count);
}

TEST(Connections, ThatStaySilentMakeRoomForOthers) {
    ScratchFolder folder;
    CGameServer server({.path = folder.Path("accounts.db")});
    std::vector<TcpStream> silent;
    silent.push_back(ConnectTo(server.Port()));
    EXPECT_EQ(Player(server.Port()).NameOf("Ann"), "Ann"); // meanwhile the first one's thread begins
    NetError error;
    for (int i = 1; i < 90; i++) {
        silent.push_back(ConnectTo(server.Port()));
        constexpr uint8_t begun[] = {200, 0, 0};
        // Sends one, two, three or no bytes in turn, for example one for i = 1 and none for i = 4,
        // so the server is left waiting at different points.
        silent.back().Write(std::span(begun).first(static_cast<size_t>(i % 4)), 5, error);
    }
    EXPECT_EQ(Player(server.Port()).NameOf("Ann"), "Ann");
    uint8_t byte = 0;
    silent.front().Read({&byte, 1}, 5, error);
    EXPECT_NE(error.kind, NetErrorKind::TimedOut) << "the oldest one is closed";
}

TEST(Connections, ServeAPlayerDespiteManyInvalidOnes) {
    ScratchFolder folder;
    CGameServer server({.path = folder.Path("accounts.db")});
    // Connections of each type per request, so that the load doesn't depend on the machine's speed.
    constexpr int hits = 20, each = 8;
    std::atomic<int> hit = 0;
    std::vector<std::thread> swarm;
    for (int kind = 0; kind < 4; kind++)
        swarm.emplace_back([&, kind] {
            std::vector<TcpStream> held;
            // The counter hit both paces the swarm and ends it. During the first request each
            // thread may open 8 connections, during the last one 160 in total. Then hit becomes
            // 20, which raises the limit to 168, so a waiting thread leaves the inner loop and
            // then the outer one.
            for (int peers = 0; hit < hits; peers++) {
                while (peers >= each * (hit + 1))
                    std::this_thread::sleep_for(std::chrono::milliseconds(1));
                TcpStream stream = ConnectTo(server.Port());
                NetError error;
                if (kind == 1) // sends random bytes and disconnects
                    stream.Write(Cipher::Random(3000), 1, error);
                if (kind == 2) // announces more than it sends
                    stream.Write(AsBytes(std::string_view("\xff\xff\xff\x7f\1\1", 6)), 1, error);
                if (kind >= 2) // stays connected
                    held.push_back(std::move(stream));
                if (held.size() > 50) // each uses four file handles, and many systems allow only a thousand
                    held.clear();
            }
        });
    Player game(server.Port());
    for (; hit < hits; hit++)
        EXPECT_EQ(game.NameOf("Ann"), "Ann") << hit;
    for (std::thread& peer : swarm)
        peer.join();
}

TEST(Connections, EndWithTheirGame) {
    std::promise<void> over[4];
    CServerPeer peer(std::make_shared<CBuildSettings>(false, false, EServerType::Develop, true), nullptr, {});
    std::atomic<int> next = 0;
    TcpServer server(IpAddress::Loopback(), 0, [&](TcpStream stream) {
        peer.Serve(std::move(stream));
        // Counts the connections in the order in which they end. This matches i below because each
        // one is awaited before the next one begins.
        over[next++].set_value();
    });
    // Nothing at all, two unfinished requests and another protocol. The lengths are given because
    // the texts contain zero bytes, at which a plain C string would end.
    const std::string begun[] = {"", std::string("\x40\0", 2), std::string("\x40\0\0\0\0\x01{", 7),
                                 "GET / HTTP/1.1\r\n\r\n"};
    for (size_t i = 0; i < std::size(begun); i++) {
        NetError error;
        // The stream is a temporary that is gone after this statement, so the connection ends
        // right after these bytes.
        ConnectTo(server.Port()).Write(AsBytes(begun[i]), 5, error);
        EXPECT_EQ(over[i].get_future().wait_for(std::chrono::seconds(10)), std::future_status::ready) << begun[i];
    }
}

TEST(Connections, ThatNeverConfirmTheirBattleMakeRoomForOthers) {
    std::counting_semaphore<> ended(0);
    // The handler refuses each request, but also leaves a callback for the delivery of its answer.
    // The clients below never confirm, so a release of the semaphore means that the peer has given
    // up on one of them.
    CServerPeer peer(std::make_shared<CBuildSettings>(false, false, EServerType::Develop, true), nullptr,
                     [&](const CHitBase&, Server::OnDelivery* onDelivery, int64_t) {
                         *onDelivery = [&](bool) { ended.release(); };
                         return Server::Refuse();
                     });
    TcpServer server(IpAddress::Loopback(), 0, [&](TcpStream stream) { peer.Serve(std::move(stream)); });
    std::vector<TcpStream> silent;
    for (int i = 0; i < 50; i++) {
        NetError error;
        silent.push_back(ConnectTo(server.Port()));
        silent.back().Write(AsBytes(std::string_view("\x08\0\0\0\0\x0c{}", 8)), 5, error);
        uint8_t answer = 0;
        silent.back().Read({&answer, 1}, 5, error);
    }
    EXPECT_TRUE(ended.try_acquire_for(std::chrono::seconds(10))) << "the oldest one is closed";
}

TEST(Connections, RefuseTextsThatAreNotEncrypted) {
    const KLC keys = KLC::Instance();
    // The first text has characters outside the Base64 alphabet. The second is well-formed Base64,
    // but of only three bytes, so being decodable must not be enough.
    for (const char* text : {"no Base64!", "QUJD"})
        EXPECT_FALSE(CServerCrypt(keys).GetDecrypted(text + keys.r3)) << text;
}

TEST(Connections, RefuseRequestsThatUnpackToTooMuch) {
    const CIncomingDataPreparer reader(nullptr, CIncomingDataPreparer::ETakes::Requests);
    CBufferManager pool(2);
    // The added spaces keep the JSON valid and compress very well, so the packet stays small while
    // its unpacked length is exactly the given one.
    auto stateOf = [&](size_t length) {
        std::string text = "{}";
        text.resize(length, ' ');
        COutPacket out(pool);
        out.WriteToOutPacket(Cipher::Gzip(AsBytes(text)), true, EHit::UserInfoRequest);
        CInPacket in(pool);
        // Takes the place of the network. Only the first block is copied, so the packed data has
        // to fit into it, and the length is set by hand because no stream was read.
        std::ranges::copy(out.Block(0), in.Block(0).begin());
        in.ReadedBytes = out.DataToWriteLenght;
        return reader.DecodeIncomingHit(in, false, false).error;
    };
    EXPECT_EQ(stateOf(CIncomingDataPreparer::LONGEST_REQUEST), EErrorState::Ok);
    EXPECT_EQ(stateOf(CIncomingDataPreparer::LONGEST_REQUEST + 1), EErrorState::ConnectionRejected);
}
