/*
 * Measures the client's side of the link to the server: reading a very large account, wrapping a
 * big payload into packets, and updating while nothing arrives. The first and the last are
 * compared with a simpler piece of work done in the same run, so their results depend less on the
 * machine.
 */
#include "app/CBaseGame.h"
#include "bench/Measure.h"
#include "net/client/CServerClient.h"
#include "net/client/CServerHits.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/wire/CInPacket.h"
#include "net/wire/COutPacket.h"
#include "platform/scene/App.h"
#include "platform/storage/Json.h"
#include "platform/storage/JsonNode.h"

// The account of a player who owns everything.
static std::string LargestAccount() {
    // Only the sizes matter here: the lists are filled with default entries to get a long answer
    // with many records.
    CUserInfoResponse response;
    CTransportUserInfo& account = response.userInfo;
    account.items.resize(400);
    account.skills.resize(100);
    account.perks.resize(100);
    account.chapters.resize(12);
    account.progressRewards.rewardsForLevel.resize(40);
    account.progressRewards.rewardsForChapters.resize(192);
    // The quests are optional and have to be created first. Each of the 30 gets a guid of 36
    // characters, so that the text has a realistic length.
    account.quests.emplace().activeQuests.resize(30, {.guid = "00000000-0000-0000-0000-000000000000"});
    return Json::Write(response);
}

// Parsing alone is the reference, so the ratio shows what filling the records adds. The response
// is reused: after the first round, the text is read into records that are already filled.
static void FillLargestAccount(benchmark::State& state) {
    std::string text = LargestAccount();
    CUserInfoResponse response;
    MeasureAgainst(
        state, [&] { benchmark::DoNotOptimize(Json::Fill(response, text)); },
        [&] { benchmark::DoNotOptimize(ParseJson(text)); });
}
BENCHMARK(FillLargestAccount)->UseManualTime()->Unit(benchmark::kMicrosecond);

// The pool outlives the rounds while both packets are made and destroyed in each, so taking and
// returning buffers is part of the time.
static void FramesOfAnExchange(benchmark::State& state) {
    CBufferManager pool(22);
    std::vector<uint8_t> payload(50'000);
    Measure(state, [&] {
        COutPacket request(pool);
        request.WriteToOutPacket(payload, false, EHit::UserInfoRequest);
        CInPacket response(pool);
        benchmark::DoNotOptimize(response.LenghtReaded());
    });
}
BENCHMARK(FramesOfAnExchange);

// A frame without any response.
static void QuietFrame(benchmark::State& state) {
    // Ignores each call, so that no work of a host is measured. It is declared before the client
    // that refers to it, and so outlives it.
    struct : IServerClientHost {
        void ShowWaitingScreen() override {}
        void HideWaitingScreen() override {}
        void ShowPlayerBan(EBanType, int64_t) override {}
        void ShowSessionExpired() override {}
        void ShowBadVersion() override {}
        void ShowError(EErrorState) override {}
        void OnCommunicationError(EErrorState) override {}
        void GetServerStatus(std::function<void(std::optional<bool>)>) override {}
        void ServerHitLatency(int) override {}
        void LogServerError(std::string_view) override {}
    } host;
    auto settings = std::make_shared<CBuildSettings>(false, false, EServerType::Develop, true);
    // The bare side of the comparison: a client without the service around it.
    CServerClient client(host, std::make_shared<CClientSocket>(settings, 1, nullptr, 20.0f));
    // Limit: CServerHits at most doubles the time of its client.
    App::Reset();
    // Fetched after the reset, so that it belongs to the fresh game.
    CServerHits& hits = CBaseGame::Instance()->ServerHits();
    hits.Init(false);
    MeasureAgainst(
        state,
        [&] {
            // A single quiet update is too short to time. Both sides make 1000, so the ratio stays
            // that of one.
            for (int frame = 0; frame < 1000; frame++)
                hits.OnUpdate();
        },
        [&] {
            for (int frame = 0; frame < 1000; frame++)
                client.Update();
        },
        {.timesBare = 2});
    App::Reset();
}
BENCHMARK(QuietFrame)->UseManualTime();
