/*
 * Tests CServerHits inside a running game: finding the server, signing in, sending requests, and
 * the dialogs and waiting screen that go with them. Some tests sign in to the server the game is
 * configured for, while others use Connect or StoreAddress to talk to a ScriptedPeer whose answers
 * they control. Results arrive in callbacks during frames, so a test starts a request and then
 * runs the world until a captured variable changes. The server configuration is shared, so what a
 * test changes there has to be put back.
 */
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/config/CConfigServer.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/menus/CUiServerWaitingScreen.h"
#include "app/menus/EMenuPersistent.h"
#include "data/ids/EBanType.h"
#include "data/ids/EChurnPredictionState.h"
#include "data/ids/EItemId.h"
#include "data/ids/ESkillId.h"
#include "data/ids/ETutorialState.h"
#include "engine/texts/CTranslation.h"
#include "net/client/CServerHits.h"
#include "net/hits/CBuySkillsAndPerskRequest.h"
#include "net/hits/CClaimFreeChestRequest.h"
#include "net/hits/CGetArenaDataRequest.h"
#include "net/hits/CGetLuckywheelDataRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/core/Threads.h"
#include "platform/scene/Transform.h"
#include "platform/scene/World.h"
#include "platform/storage/Files.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"
#include "tests/TestWorld.h"
#include "tests/net/client/ScriptedPeer.h"

namespace {
struct ServerHits : testing::Test {
    // Undoes the change made for tests with a scripted peer, since the configuration is a shared
    // instance.
    ~ServerHits() override { CConfigServer::Instance()->doCrypt = true; }

    // Declared before the reference below, because the world has to exist before the game is
    // created in it.
    TestWorld world;
    CServerHits& hits = CBaseGame::Instance()->ServerHits();

    // Finds the address first and connects from within that callback, then runs frames until
    // either outcome is known. Returns Ok or the error of the connection.
    EErrorState SignIn() {
        std::optional<EErrorState> state;
        hits.Init(false);
        hits.StartRoutine(hits.InitServerIp([&](EErrorState found) {
            // A failed assertion leaves just this lambda. The state then stays empty and the wait
            // below isn't fulfilled.
            ASSERT_EQ(found, EErrorState::Ok);
            hits.ConnectHit([&](const CHitConnectResponse&) { state = EErrorState::Ok; },
                            [&](EErrorState error) { state = error; });
        }));
        world.WaitFor([&] { return state.has_value(); });
        return *state;
    }
    // Goes straight to the scripted peer, without looking up an address or signing in.
    void Connect(const ScriptedPeer& peer) {
        CConfigServer::Instance()->doCrypt = false;
        hits.Init(false);
        hits.StoreAddress(peer.Address());
    }
    // Answers the next request with bytes that the game can't accept, and announces the log lines
    // that follow from it. Call it before sending the request.
    void FailNextRequest(ScriptedPeer& peer) {
        peer.Next([](TcpStream& stream, const CHitBase&) {
            ScriptedPeer::Send(stream, std::array<uint8_t, 5>{5, 0, 0, 0, 0});
        });
        world.Expect("Invalid input");
        world.Expect("DataTransferError");
    }
};
} // namespace

TEST_F(ServerHits, SignInAndSendRequests) {
    EXPECT_FALSE(hits.IsConnected());
    EXPECT_EQ(SignIn(), EErrorState::Ok);
    EXPECT_TRUE(hits.IsConnected());
    EXPECT_TRUE(hits.ServerTime.Received);
    // A local default such as 0 would fail here; the time has to come from the server.
    EXPECT_GT(hits.ServerTime.EpochTime(), 1700000000);

    int responses = 0, refusals = 0;
    auto refused = [&](EErrorState) { refusals++; };
    hits.UserInfoHit([&](const CUserInfoResponse&) { responses++; }, refused);
    hits.GetLuckyWheelDataRequest([&](const CGetLuckywheelDataResponse&) { responses++; }, refused, true);
    world.WaitFor([&] { return responses == 2; });
    // There is no item to upgrade, so the server refuses. The count of responses must stay at two.
    hits.UpgradeItem(
        EItemId::None, 3, [&](const CUpgradeItemResponse&) { responses++; }, refused);
    world.WaitFor([&] { return refusals == 1; });
    EXPECT_EQ(responses, 2);
}

TEST_F(ServerHits, EveryPendingRequestEndsOnce) {
    ASSERT_EQ(SignIn(), EErrorState::Ok);
    std::string results;
    auto record = [&results](const char* who) {
        return [&results, who](EErrorState why) { results += std::string(who) + " " + EnumName(why) + " "; };
    };
    // The lambda takes whatever callbacks the pending request supplies and passes them on to the
    // hit.
    CPendingRequest().Ask([this](auto... ends) { hits.UpgradeItem(EItemId::None, 1, ends...); },
                          [](const CUpgradeItemResponse&) {}, record("first"));
    CPendingRequest().Ask([this](auto... ends) { hits.GetArenaData(ends...); }, [](const CGetArenaDataResponse&) {},
                          record("second"));
    world.WaitFor([&] { return results.find("second") != std::string::npos; });
    // The refusal of the first request drops the second from the queue. The second gets no answer
    // of its own and ends with None, rather than leaving its caller waiting.
    EXPECT_EQ(results, "first InternalServerError second None ");
}

// The server forgets sessions during a long battle.
TEST_F(ServerHits, RenewAnOldTokenFirst) {
    ScriptedPeer peer;
    CConfigServer::Instance()->doCrypt = false;
    hits.Init(false);
    hits.StoreAddress(peer.Address());
    std::string results;
    auto ask = [&](int minutesLater) {
        results.clear();
        // The minutes add up, because each call starts from the time frozen by the one before.
        Time::Freeze(Time::UtcNow() + std::chrono::minutes(minutesLater));
        hits.LevelSeenRequestHit([&](const CLevelSeenResponse&) { results += "answered"; },
                                 [&](EErrorState error) { results += EnumName(error); });
        world.WaitFor([&] { return !results.empty(); });
    };
    const struct {
        int minutes;
        EErrorState renewal;
        const char* results;
        // The total of requests that the peer has received so far. After 19 minutes it rises by
        // two, from 2 to 4, for the renewal and the request itself. With a refused renewal it
        // rises by one, to 5, because the request isn't sent.
        size_t sent;
    } rows[] = {
        {0, EErrorState::None, "answered", 1},
        {17, EErrorState::None, "answered", 2},
        {19, EErrorState::Ok, "answered", 4},
        {19, EErrorState::PlayerLocked, "PlayerLocked", 5}, // reported to the caller instead of a dialog
        {0, EErrorState::Ok, "answered", 7},                // the next attempt can succeed
    };
    for (const auto& row : rows) {
        if (row.renewal != EErrorState::None)
            peer.Next([&](TcpStream& to, const CHitBase& request) { peer.RespondWith(to, request, row.renewal); });
        ask(row.minutes);
        EXPECT_EQ(results, row.results) << row.minutes;
        EXPECT_EQ(peer.Requests().size(), row.sent) << row.minutes;
    }
}

TEST_F(ServerHits, TheLocalServerUsesTheClockOfThePhone) {
    for (int day : {0, 1, 30}) {
        // Each shift starts from the previous one, so the clock is 0, 1 and 31 days ahead.
        Time::Freeze(Time::UtcNow() + std::chrono::days(day));
        ASSERT_EQ(SignIn(), EErrorState::Ok);
        EXPECT_NEAR(hits.ServerTime.EpochTime(), std::chrono::system_clock::to_time_t(Time::UtcNow()), 2) << day;
    }
}

// The response arrived immediately, but the game was in the background and handles it only now.
TEST_F(ServerHits, AResponseReceivedDuringSleepKeepsTheServerTimeAndTheSessionRight) {
    ASSERT_EQ(SignIn(), EErrorState::Ok);
    int64_t then = 0;
    hits.UserInfoHit([&](const CUserInfoResponse& response) { then = response.userInfo.serverTime; }, nullptr);
    // The response arrives now, but no frame has run yet, so its callback is still to come.
    Threads::WaitUntilIdle();
    constexpr int asleep = 3600;
    // Both clocks have to jump, as they would during real sleep.
    Clock::Skip(asleep);
    Time::Freeze(Time::UtcNow() + std::chrono::seconds(asleep));
    world.WaitFor([&] { return then > 0; });
    // The difference has to be the hour asleep. If the server's time were counted from the moment
    // of handling, it would be about 0.
    EXPECT_NEAR(static_cast<double>(hits.ServerTime.EpochTime() - then), asleep, 2);
    bool isAnswered = false; // the server has forgotten the session
    // An hour is well past the age at which a session needs renewal, so an answer shows that the
    // renewal worked too.
    hits.LevelSeenRequestHit([&](const CLevelSeenResponse&) { isAnswered = true; }, nullptr);
    world.WaitFor([&] { return isAnswered; });
}

// If a request without a callback fails, the requests behind it must still be sent.
TEST_F(ServerHits, RequestsBehindASilentFailureAreStillSent) {
    ScriptedPeer peer;
    Connect(peer);
    FailNextRequest(peer);
    bool isAnswered = false;
    // Both callbacks are null, so nobody is told about this failure.
    hits.SetTutorialState(ETutorialState::None, nullptr, nullptr);
    hits.LevelSeenRequestHit([&](const CLevelSeenResponse&) { isAnswered = true; }, nullptr);
    world.WaitFor([&] { return isAnswered; });
}

TEST_F(ServerHits, TheNextRequestDoesNotCoverTheDialogAboutAnError) {
    ScriptedPeer peer;
    Connect(peer);
    FailNextRequest(peer);
    CPendingRequest().Ask([this](auto... ends) { hits.UpgradeItem(EItemId::None, 1, ends...); },
                          [](const CUpgradeItemResponse&) {}, [] {});
    CPendingRequest().Ask([this](auto... ends) { hits.ClaimFreeChest(ends...); }, [](const CClaimFreeChestResponse&) {},
                          [] {});
    CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
    world.WaitFor([&] { return menus.IsMenuActive(EMenuPersistent::Dialog); });
    // Leaves the second request time to show the waiting screen, if it wrongly did so.
    world.Run(0.5f);
    EXPECT_FALSE(menus.ServerWaitingScreen()->IsActive());
    menus.GetMenu(EMenuPersistent::Dialog)->GetTransform().Find("Sheet/Buttons/Ok")->Get<Button>()->Press();
    world.Run(1);
    EXPECT_FALSE(menus.ServerWaitingScreen()->IsActive()) << "nobody would hide it after the restart";
    // The chest request was still waiting when the first one failed, and it must not be sent after
    // the dialog either.
    EXPECT_EQ(peer.Requests().size(), 1);
}

TEST_F(ServerHits, SigningInAgainEndsTheWaitForAnOldRequest) {
    ScriptedPeer peer;
    Connect(peer);
    peer.Next([](TcpStream&, const CHitBase&) {}); // no response
    hits.ClaimFreeChest([](const CClaimFreeChestResponse&) {}, nullptr);
    const auto* waiting = CBaseGame::Instance()->PersistentMenuManager().ServerWaitingScreen();
    // The screen is covered as soon as the request is made, before any frame.
    EXPECT_TRUE(waiting->IsActive());
    EXPECT_EQ(SignIn(), EErrorState::Ok);
    // The old request has no answer that could hide the screen, so signing in has to do it.
    EXPECT_FALSE(waiting->IsActive());
}

TEST_F(ServerHits, FindTheServerOrReportAnError) {
    const struct {
        EServerType type;
        const char *host, *fallback;
        EErrorState found;
        const char* line;
    } rows[] = {
        {EServerType::Develop, "127.0.0.1", "", EErrorState::Ok, nullptr},
        {EServerType::Develop, "", "", EErrorState::CantResolveHost, "The game server has no address"},
        // The published list isn't available either.
        {EServerType::Master, "", "127.0.0.1", EErrorState::Ok, "No address found"},
    };
    CConfigServer& config = *CConfigServer::Instance();
    // Copies the five values before the rows overwrite them, for restore to put back at the end.
    const auto restore = [&config, authored = std::tuple(config.localServer, config.serverType, config.liveHost,
                                                         config.liveFallback, config.developAddress)] {
        std::tie(config.localServer, config.serverType, config.liveHost, config.liveFallback, config.developAddress) =
            authored;
    };
    config.localServer = false;
    for (const auto& row : rows) {
        config.serverType = row.type;
        config.liveHost = config.developAddress = row.host;
        config.liveFallback = row.fallback;
        // Expected lines have to be announced before the search starts.
        if (row.line)
            world.Expect(row.line);
        if (row.type == EServerType::Master) {
            world.Expect("Server IP sync failed");
            world.Expect(""); // the network's own error message
        }
        // A list instead of a single value, so that a second report would be noticed.
        std::vector<EErrorState> reports;
        hits.Init(false);
        hits.StartRoutine(hits.InitServerIp([&](EErrorState found) { reports.push_back(found); }));
        world.WaitFor([&] { return !reports.empty(); });
        // Runs on after the first report to catch a late second one.
        world.Run(0.2f);
        EXPECT_EQ(reports, std::vector{row.found}) << row.host;
    }
    restore();
}

// Otherwise the game would try to connect for ever.
TEST_F(ServerHits, IgnoreAnUnknownServerType) {
    CConfigServer& config = *CConfigServer::Instance();
    const EServerType usual = config.serverType;
    for (const char* choice : {R"({ "serverType": 0 })", R"({ "serverType": 9 })"}) {
        // Replaces the file that OnLoad reads. Either number must leave the type from before in
        // place.
        Files::Write(world.DataFolder() + "/server.json", AsBytes(choice));
        config.OnLoad();
        EXPECT_EQ(config.serverType, usual) << choice;
    }
}

TEST_F(ServerHits, DialogsAppearOneAfterAnother) {
    CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
    // 93725 seconds are 26 hours (93600), 2 minutes (120) and 5 seconds, shown as 26:02:05. Hours
    // aren't turned into days here.
    CServerHits::ShowAccountDeletionDialog(nullptr, nullptr, 93725);
    CServerHits::ShowRetryError(nullptr, EErrorState::BattleNotFound);
    // 90100 seconds are a day (86400), an hour (3600), a minute (60) and 40 seconds. The 40
    // seconds keep the minute from changing while the earlier dialogs are handled.
    CServerHits::ShowPlayerBan(EBanType::None, Time::UtcNow().time_since_epoch() / std::chrono::seconds(1) + 90100);
    const std::string ban = CTranslation::Instance()->GetText("Dialog.Ban.NonPermanent", 1, 1, 1); // day, hour, minute
    // The three dialogs are requested at once and have to be read in this order, each after the
    // one before is closed.
    for (const std::string& part : {std::string("26:02:05"), std::string("25"), ban}) {
        world.Run(0.6f);
        std::string read;
        for (Text* text : CBaseGame::Instance()->GetObject().AllInChildren<Text>(false))
            read += text->GetText() + "|";
        EXPECT_NE(read.find(part), std::string::npos) << part << " in\n" << read;
        // Closes the dialog to let the next one appear. The ban comes last, so it stays open.
        if (part != ban)
            menus.GetMenu(EMenuPersistent::Dialog)->GetTransform().Find("Sheet/Buttons/Yes")->Get<Button>()->Press();
    }
}
