#include "net/hits/CHitConnectRequest.h"
#include "net/wire/CClientCrypt.h"
#include "net/wire/KLC.h"
#include "server/CGameServer.h"
#include "tests/platform/storage/Killing.h"
#include <gtest/gtest.h>
#include <thread>

TEST(Connections, RunSideBySideAndMixNobodyUp) {
    ScratchFolder folder;
    CGameServer server({.path = folder.Path("accounts.db")});
    const KLC& keys = KLC::Instance();
    CPeerBase game(std::make_shared<CBuildSettings>(true, false, EServerType::Develop, true), 8, 5,
                   std::make_shared<CClientCrypt>(keys.r1, keys.r2, keys.r3, keys.r4),
                   CIncomingDataPreparer::ETakes::Answers);
    auto nameOf = [&](const std::string& device) -> std::string {
        NetFault fault;
        TcpStream stream = TcpStream::Connect(IpAddress::Loopback(), server.Port(), 5, fault);
        CHitConnectRequest request;
        request.deviceId = request.nickName = device;
        CBufferManager::CUser user(game.bufferManager);
        COutPacket out(game.bufferManager);
        game.outDataPreparer.PrepareOutgoingData(request, out, true, false);
        CInPacket in(game.bufferManager);
        if (game.Write(stream, out) != EErrorState::Ok || game.ReadClientInput(stream, in) != EErrorState::Ok)
            return "no answer";
        SHitWrapper answer = game.inDataPreparer.DecodeIncomingHit(in, true, false);
        auto* connected = dynamic_cast<CHitConnectResponse*>(answer.hit.get());
        return connected ? connected->userInfo.name : EnumName(answer.error);
    };
    std::vector<std::thread> players;
    for (int i = 0; i < 6; i++)
        players.emplace_back([&, device = "player " + std::to_string(i)] {
            for (int hit = 0; hit < 5; hit++)
                EXPECT_EQ(nameOf(device), device);
        });
    for (std::thread& player : players)
        player.join();
}
