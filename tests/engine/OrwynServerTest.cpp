/*
 * Checks which server COrwynServer picks for a client version and how it reports the server
 * status, with both JSON files served by a local FileServer. The fixture publishes the files,
 * Server spawns a configured component, and Ask runs its request to the end and flattens the
 * result to one string. The ports 10, 20 and 30 given to Init show up in those strings and tell
 * which server was chosen.
 */
#include "engine/server/COrwynServer.h"
#include "platform/text/Text.h"
#include "tests/TestWorld.h"
#include "tests/engine/FileServer.h"

using EErrorState = COrwynServer::EErrorState;
using EServerType = COrwynServer::EServerType;

class OrwynServerTest : public testing::Test {
protected:
    OrwynServerTest() {
        // The expected results depend on these limits: 1.7 lies between 1.5 and 2.0 and gets the
        // main server, 1.2.3 lies below both and gets the approval server, 2.1 lies above both and
        // gets none. The entry "soon" is no version and must not disturb the others.
        web.Put("/Data/VersionServerConfig.json", R"({"data": [{"MinVersion": "soon", "Approval": true},
            {"MinVersion": "1.5", "Approval": true}, {"MinVersion": "2.0", "Approval": false}]})");
        web.Put("/Data/ServerStatus.json", R"({"status": false})");
    }
    COrwynServer& Server(std::string_view version, EServerType type, bool isLocal = false,
                         std::string_view developHost = "localhost") {
        auto& server = world.Spawn<COrwynServer>();
        server.Init(version, type, isLocal, developHost, 10, "127.0.0.1", 20, 30, web.Address());
        return server;
    }
    // Returns, for example, "Ok 127.0.0.1:20 Master Main".
    std::string Ask(COrwynServer& server) {
        std::string answer;
        server.StartRoutine(server.GetServerConfig([&](EErrorState state, const COrwynServer::CServerConfig* found) {
            answer += EnumName(state);
            if (found)
                answer += " " + found->Host + ":" + ToText(found->Port) + " " + EnumName(found->ServerDb) + " " +
                          EnumName(found->SubType);
        }));
        // The callback writes to a local variable, so this must not return before the answer has
        // come.
        world.WaitFor([&] { return !answer.empty(); });
        return answer;
    }
    TestWorld world;
    FileServer web;
};

TEST_F(OrwynServerTest, FindsTheServerOfAVersion) {
    EXPECT_EQ(Ask(Server("1.7", EServerType::Master)), "Ok 127.0.0.1:20 Master Main");
    EXPECT_EQ(Ask(Server("1.2.3", EServerType::Master)), "Ok 127.0.0.1:30 MasterApproval Approval");
    EXPECT_EQ(Ask(Server("2.1", EServerType::Master)), "IpRequestFailed");
    EXPECT_EQ(Ask(Server("", EServerType::Master)), "IpRequestFailed");
    EXPECT_EQ(Ask(Server("1.7", EServerType::Develop)), "Ok 127.0.0.1:10 Develop Main");
    EXPECT_EQ(Ask(Server("1.7", EServerType::Develop, true)), "Ok 127.0.0.1:10 Develop Main");
    // The top-level domain "invalid" is reserved and never resolves.
    EXPECT_EQ(Ask(Server("1.7", EServerType::Develop, false, "nowhere.invalid")), "CantResolveHost");
    world.Expect("Nastav si typ serveru v CConfigServer");
    auto& none = Server("1.7", EServerType::None);
    none.StartRoutine(none.GetServerConfig(nullptr));
    // There is no callback to wait for, so a fixed time must do.
    world.Run(0.2f);
}

TEST_F(OrwynServerTest, ReportsWhetherTheServerIsUp) {
    std::string heard;
    auto listen = [&](bool succeeded, bool status) { heard += succeeded ? status ? "up " : "down " : "unknown "; };
    auto& server = Server("1.7", EServerType::Master);
    server.GetServerStatus(listen);
    world.WaitFor([&] { return !heard.empty(); });
    web.Put("/Data/ServerStatus.json", R"({"status": true})");
    server.GetServerStatus(listen);
    // "down " has 5 characters, so a longer string means that the second answer has arrived;
    // below, "down up " has 8.
    world.WaitFor([&] { return heard.size() > 5; });
    // The reply has 16 bytes, of which 8 are sent.
    web.Break(1);
    world.Expect("Server status request failed");
    world.Expect("with 8 bytes"); // the number of missing bytes; the rest of the message depends on the version of curl
    server.GetServerStatus(listen);
    world.WaitFor([&] { return heard.size() > 8; });
    EXPECT_EQ(heard, "down up unknown ");
}
