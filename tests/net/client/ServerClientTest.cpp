/*
 * Tests the request queue of CServerClient against a ScriptedPeer over a real connection, with a
 * RecordingHost in place of the game. A test queues requests with Add, calls UpdateUntil to run
 * the client until enough of them have finished, and compares the recorded text. Callbacks of
 * requests and calls to the host go into the same record, so their relative order is checked too.
 * The token is static state shared by the tests, so those that set it clear it at the end.
 */
#include "data/CDebug.h"
#include "net/client/CCrashReportLogger.h"
#include "net/client/CServerClient.h"
#include "net/hits/CBanResponse.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/hits/CNewChapterSeenRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/wire/CBaseRequestData.h"
#include "platform/core/Threads.h"
#include "platform/services/CrashReports.h"
#include "tests/TestWorld.h"
#include "tests/net/client/RecordingHost.h"
#include "tests/net/client/ScriptedPeer.h"
#include <thread>

using namespace std::chrono_literals;

namespace {
struct ServerClient : testing::Test {
    ScriptedPeer peer;
    RecordingHost host;
    // Optional, so that tests can replace or delete the client. Declared last, it is destroyed
    // before the host and the peer that it uses.
    std::optional<CServerClient> client{std::in_place, host, peer.Socket(0.5f)};

    template <class T = CLevelSeenRequest> void Add(bool lockScreen = false) { Add(std::make_unique<T>(), lockScreen); }
    // Notes a failure as "fail" with its state and an answer by the name of its hit.
    void Add(std::unique_ptr<CHitRequestBase> request, bool lockScreen = false) {
        client->AddHit(
            std::move(request), [this](EErrorState state) { host.Note("fail " + EnumName(state)); },
            [this](CHitResponseBase& response) { host.Note(EnumName(response.hit)); }, lockScreen);
    }
    // Updates until this many requests are finished.
    void UpdateUntil(int hits) {
        // Also ends when a callback has deleted the client. The limit of ten seconds turns a
        // request that hangs into a failed assertion.
        for (auto end = std::chrono::steady_clock::now() + 10s; client && host.hits < hits;) {
            ASSERT_LT(std::chrono::steady_clock::now(), end);
            client->Update();
            std::this_thread::sleep_for(1ms);
        }
    }
};
} // namespace

TEST_F(ServerClient, SeenRewardsAreSentFirst) {
    std::promise<void> all;
    peer.Next([&](TcpStream& stream, const CHitBase& request) {
        // Holds back the first response until the other three requests are queued and the token
        // has changed.
        all.get_future().wait();
        peer.RespondWith(stream, request, EErrorState::Ok);
    });
    CBaseRequestData::SetToken("old");
    Add<CLevelSeenRequest>(true);
    Add<CNewChapterSeenRequest>(true);
    Add(std::make_unique<CRewardSeenRequest>("first", false));
    Add(std::make_unique<CRewardSeenRequest>("second", false));
    // The first request must have reached the peer before the token changes, or it could carry
    // "new" as well.
    while (peer.Requests().empty())
        std::this_thread::sleep_for(1ms);
    CBaseRequestData::SetToken("new"); // for all requests that aren't sent yet
    all.set_value();
    UpdateUntil(4);
    // Both rewards overtake the chapter request, although that was added before them.
    EXPECT_EQ(host.Take(), "wait, wait, hide, LevelSeenResponse, RewardSeenResponse, RewardSeenResponse, hide, "
                           "NewChapterSeenResponse");
    auto requests = peer.Requests();
    // In the order of arrival: a text that identifies the request, and the token it must carry.
    const char* parts[][2] = {
        {"\"hit\":22,", "\"old\""}, {"\"first\"", "\"new\""}, {"\"second\"", "\"new\""}, {"\"hit\":28,", "\"new\""}};
    for (size_t i = 0; i < std::size(parts); i++)
        for (const char* part : parts[i])
            EXPECT_NE(requests.at(i).find(part), std::string::npos) << part << " in\n" << requests[i];
    CBaseRequestData::SetToken({});
}

TEST_F(ServerClient, HandlesEachOutcome) {
    auto response = [&](EErrorState state) {
        // The state is captured by value, because the script runs after this function has
        // returned.
        return [this, state](TcpStream& stream, const CHitBase& request) { peer.RespondWith(stream, request, state); };
    };
    ScriptedPeer::Script ban = [&](TcpStream& stream, const CHitBase&) {
        CBanResponse response;
        response.expirationTime = 77;
        peer.Respond(stream, response);
    };
    // The client gives up by itself, as its socket was made with a limit of half a second.
    ScriptedPeer::Script silence = [](TcpStream& stream, const CHitBase&) { ScriptedPeer::WaitForEnd(stream); };
    ScriptedPeer::Script nonsense = [](TcpStream& stream, const CHitBase&) {
        ScriptedPeer::Send(stream, std::array<uint8_t, 7>{7, 0, 0, 0, 0, 99, 0});
        ScriptedPeer::WaitForEnd(stream);
    };
    // Two requests are queued and the script decides the fate of the first. The counts show what
    // happens to the second: after success it is already running (0, 1), after a refusal it is
    // dropped (0, 0), and after a broken connection it keeps waiting (1, 0).
    struct {
        ScriptedPeer::Script script;
        const char* calls;
        int waiting, running; // the numbers of waiting and running requests after the first of two
    } cases[] = {
        {response(EErrorState::Ok), "LevelSeenResponse", 0, 1},
        {ban, "hide, ban None77", 1, 1},
        {response(EErrorState::BattleNotFound), "hide, fail BattleNotFound, error BattleNotFound", 0, 0},
        {response(EErrorState::None), "hide, fail None, error None", 0, 0},
        {response(EErrorState::InvalidCommunicationToken), "hide, expired, error InvalidCommunicationToken", 0, 0},
        {response(EErrorState::InvalidServiceValidation),
         "hide, dialog InvalidServiceValidation, error InvalidServiceValidation", 0, 0},
        {response(EErrorState::BadGameVersion), "hide, version, error BadGameVersion", 0, 0},
        {silence, "error ConnectionTimeout, hide, hide, fail ConnectionTimeout", 1, 0},
        {nonsense, "error ParseUnkownHitName, hide, hide, dialog ParseUnkownHitName", 1, 0},
    };
    for (auto& each : cases) {
        CBaseRequestData::SetToken("token");
        // A new client per case, so a request left over from the previous case, as after the ban,
        // can't disturb this one.
        client.emplace(host, peer.Socket(0.5f));
        host.hits = 0;
        peer.Next(each.script);
        Add();
        Add<CNewChapterSeenRequest>();
        UpdateUntil(1);
        EXPECT_EQ(host.Take(), each.calls);
        EXPECT_EQ(client->QueueSize(), each.waiting) << each.calls;
        EXPECT_EQ(client->ProcessingHits(), each.running) << each.calls;
        auto says = [&](const char* part) { return std::string_view(each.calls).find(part) != std::string::npos; };
        // A new sign-in is needed.
        EXPECT_EQ(CBaseRequestData::Token().has_value(), !says("expired") && !says("Validation"));
        // The script is used up, so the peer answers the second request with success.
        if (!each.waiting && each.running) {
            UpdateUntil(2);
            EXPECT_EQ(host.Take(), "NewChapterSeenResponse");
        }
        // Three requests finish in total: the failed one, the one that waited, and the one added
        // here. The older one is answered first.
        if (each.waiting && !each.running) { // the waiting request is sent with the next one
            Add();
            UpdateUntil(3);
            EXPECT_EQ(host.Take(), "NewChapterSeenResponse, LevelSeenResponse");
        }
    }
    CBaseRequestData::SetToken({});
}

TEST_F(ServerClient, RequestsThatBlockTheScreenAreSentAfterAConnectionError) {
    peer.Next([](TcpStream& stream, const CHitBase&) { ScriptedPeer::WaitForEnd(stream); });
    Add();
    Add<CNewChapterSeenRequest>(true);
    UpdateUntil(1);
    // Discards the calls of the failed first request, so that the comparison below covers the time
    // after Resume.
    host.Take();
    // No request is added here, so it must be Resume that gets the waiting one sent.
    client->Resume();
    UpdateUntil(2);
    EXPECT_EQ(host.Take(), "wait, hide, NewChapterSeenResponse");
}

TEST_F(ServerClient, ARequestSentAfterARefusalIsNotDropped) {
    peer.Next([&](TcpStream& stream, const CHitBase& request) {
        peer.RespondWith(stream, request, EErrorState::BattleNotFound);
    });
    // Adds a request from inside the refusal callback, while the client is still handling the
    // refusal.
    auto reply = [this](EErrorState) { Add<CNewChapterSeenRequest>(); };
    client->AddHit(std::make_unique<CLevelSeenRequest>(), reply, nullptr, false);
    // This one waits behind the refused request and is dropped with it. The second finished
    // request is therefore the one from the callback.
    Add();
    UpdateUntil(2);
    EXPECT_EQ(host.Take(), "hide, error BattleNotFound, NewChapterSeenResponse");
}

TEST_F(ServerClient, ARefusedConnectionChecksTheServerStatus) {
    std::pair<std::optional<bool>, const char*> cases[] = {
        {false, "fail ServerOffline"}, {true, "hide, fail ConnectionRejected"}, {{}, "hide, fail ConnectionRejected"}};
    // Nothing is expected to listen on this port, so the system refuses the connection.
    client->BuildSettings().SetServersConfig({IpAddress::Loopback(), 1, EServerDb::None, EServerSubType::Main});
    for (auto& [isUp, calls] : cases) {
        Add();
        // Relative to the current count, because the cases share one host and its counter.
        UpdateUntil(host.hits + 1);
        EXPECT_EQ(host.Take(), "error ConnectionRejected, hide");
        // The request no longer counts as running, yet its caller hears of the failure only once
        // the status is known. Only a definite "false" becomes ServerOffline; an unknown status is
        // treated like a server that is up.
        EXPECT_EQ(client->ProcessingHits(), 0);
        host.status(isUp);
        EXPECT_EQ(host.Take(), calls);
    }
    client.reset();
    // The host still holds the callback of the last case. Calling it now must not touch the
    // deleted client.
    host.status(true);
    EXPECT_EQ(host.Take(), "") << "the client was deleted";
}

TEST_F(ServerClient, ACallbackMayThrowOrDeleteTheClient) {
    // Takes any arguments, so it serves as both callbacks and throws whichever way the request
    // ends.
    auto raise = [](auto&&...) { throw std::runtime_error("the menu is gone"); };
    client->AddHit(std::make_unique<CLevelSeenRequest>(), raise, raise, false);
    Add();
    UpdateUntil(2);
    // The exception must not escape from Update or stop the queue: the second request is still
    // answered.
    EXPECT_EQ(host.Take(), "LevelSeenResponse");

    // Deletes the client during its own Update, which must not use its members afterwards.
    auto drop = [this](auto&&...) { client.reset(); };
    client->AddHit(std::make_unique<CLevelSeenRequest>(), drop, drop, false);
    Add();
    UpdateUntil(4);
    EXPECT_FALSE(client);
    // Gives work in the background time to end, so that a late call to the host would show up in
    // the record.
    Threads::WaitUntilIdle();
    EXPECT_EQ(host.Take(), "");
    // Two requests from the first half and the one whose callback deleted the client.
    EXPECT_EQ(peer.Requests().size(), 3) << "waiting requests are never sent";
}

TEST(CrashReportLogger, ReportsErrorsButNotItsOwn) {
    struct Reports final : CrashReports {
        // Refers to the test's list, because the object itself is handed over to Replace.
        explicit Reports(std::vector<std::string>& texts) : texts(texts) {}
        void Exception(std::string_view text) override {
            texts.emplace_back(text);
            // A warning during a report would cause another report if the logger didn't ignore it.
            // The list must therefore hold one text, not two.
            Log::Warning("The report took long");
        }
        void Line(std::string_view) override {}
        std::vector<std::string>& texts;
    };
    TestWorld world;
    std::vector<std::string> texts;
    Replace<CrashReports>(std::make_unique<Reports>(texts));
    CDebug::Init(&CCrashReportLogger::Instance());
    Log::Info("All is well");
    CDebug::LogWarning("The lantern smokes");
    Threads::WaitUntilIdle();
    // Detaches the logger before the test's objects are gone.
    CDebug::Init(nullptr);
    ASSERT_EQ(texts.size(), 1);
    EXPECT_TRUE(texts[0].starts_with("The lantern smokes\n"));
}
