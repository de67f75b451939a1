/*
 * Runs the game's client against the local server: one test signs in for real, the other only
 * builds a client and looks at its settings. The sign-in is done twice with a full stop of the
 * server in between, so the account has to outlive the server that created it. The settings test
 * takes its values from the loaded configuration and compares the text that the client reports.
 */
#include "app/config/CConfigServer.h"
#include "data/CDebug.h"
#include "net/client/CServerClient.h"
#include "net/hits/CHitConnectRequest.h"
#include "platform/network/TcpStream.h"
#include "server/CLocalServer.h"
#include "tests/TestWorld.h"
#include "tests/net/client/RecordingHost.h"
#include "tests/platform/storage/KilledProcess.h"
#include <gtest/gtest.h>
#include <thread>

TEST(LocalServer, StartsForTheFirstRequestAndKeepsItsAccounts) {
    TestWorld world; // its configuration uses the local server
    ScratchFolder folder;
    RecordingHost host;
    // Each call makes a new client and polls Update until a callback fills id or ten seconds pass.
    // An error stores its name in id, which ends the wait early and shows up in the failed size
    // check.
    auto play = [&] {
        CServerClient client(host, true, EServerType::Develop);
        auto connect = std::make_unique<CHitConnectRequest>();
        connect->deviceId = "device";
        std::string id;
        client.AddHit(
            std::move(connect), [&](EErrorState state) { id = EnumName(state); },
            [&](CHitResponseBase& response) {
                id = dynamic_cast<CHitConnectResponse&>(response).userInfo.identificationId;
            },
            false);
        for (auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
             id.empty() && std::chrono::steady_clock::now() < end;) {
            client.Update();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return id;
    };
    const std::string first = play();
    EXPECT_EQ(first.size(), 32) << first;
    // The port is fetched before Stop, because the connection attempt below has to aim at the
    // place where the server was listening.
    const int port = CLocalServer::Start(EServerType::Develop, true).port;
    CLocalServer::Stop();
    NetError error;
    EXPECT_FALSE(TcpStream::Connect(IpAddress::Loopback(), port, 1, error).IsOpen());
    EXPECT_EQ(play(), first) << "the next start finds the same account";
    CLocalServer::Stop();
}

TEST(LocalServer, IsSelectedByTheGamesConfiguration) {
    TestWorld world;
    RecordingHost host;
    const CConfigServer* config = CConfigServer::Instance();
    ASSERT_TRUE(config && config->doCrypt);
    CServerClient client(host, config->doCrypt, config->serverType);
    CDebug::Init(nullptr);
    EXPECT_TRUE(client.BuildSettings().ToText().starts_with("DoCrypt: True, DebugMode: False, TestBan: True, "
                                                            "IsLocal: True, DebugDelayInMs: 0, ServerType: Master"));
}
