#include "bench/Measure.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticSkills.h"
#include "data/CNameGenerator.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "net/hits/CGetLeaderboardsDataRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/wire/CClientCrypt.h"
#include "platform/storage/Json.h"
#include "server/CHitDispatcher.h"
#include "server/CServerCrypt.h"

constexpr int64_t start = 1'800'000'000;

// A player who owns everything.
static CAccount Owner() {
    CNameGenerator::GetName(0); // loads the names, as a server does before its first request
    CAccount account = CAccount::New("Somebody", start);
    account.info.playerProgress = {EChapterId::Chapter12, EChapterId::Chapter12, 0};
    for (EItemId id : CConfigGameValues::items().allItemIds)
        account.info.items.push_back({id, 10, 100});
    for (ESkillId id : CConfigGameValues::skills().skillIds)
        account.info.skills.push_back({id, 10});
    for (const CChampionData* champion : CConfigGameValues::champions().allChampions())
        account.info.champions.push_back({champion->id, 10});
    return account;
}

// A request for the full account, without access to the disk.
static void FullAccount(benchmark::State& state) {
    const KLC keys = KLC::Instance();
    const CClientCrypt game(keys.r1, keys.r2, keys.r3, keys.r4);
    const CServerCrypt server(keys);
    const std::string stored = Json::Write(Owner());
    CSubtractiveRandom random(1);
    Server::SHitContext context{start + 100, random};

    Measure(state, [&] {
        std::string request = *server.GetDecrypted(*game.GetCrypted(Json::Write(CUserInfoRequest())));
        CUserInfoRequest asked;
        Json::Fill(asked, request);
        CAccount own;
        Json::Fill(own, stored);
        own.BringUpToDate(context.now);
        auto response = Server::Serve(own, asked, context);
        benchmark::DoNotOptimize(Json::Write(own));
        CUserInfoResponse got;
        Json::Fill(got, *game.GetDecrypted(*server.GetCrypted(Json::Write(*response))));
        benchmark::DoNotOptimize(got.userInfo.items.data());
    });
}
BENCHMARK(FullAccount)->Unit(benchmark::kMicrosecond);

// Limit: serving a request takes less than 2.5 times as long as reading and writing the account.
template <class R> static void ServeAgainstStoring(benchmark::State& state, int64_t away) {
    CSubtractiveRandom random(1);
    Server::SHitContext context{start, random};
    CAccount owner = Owner();
    Server::Serve(owner, CUserInfoRequest(), context);
    const std::string stored = Json::Write(owner);
    context.now += away;
    MeasureAgainst(
        state,
        [&] {
            CAccount own;
            Json::Fill(own, stored);
            own.BringUpToDate(context.now);
            benchmark::DoNotOptimize(Server::Serve(own, R(), context));
            benchmark::DoNotOptimize(Json::Write(own));
        },
        [&] {
            CAccount own;
            Json::Fill(own, stored);
            benchmark::DoNotOptimize(Json::Write(own));
        },
        {.timesBare = 2.5});
}
// After so long an absence, all daily, weekly and monthly content is renewed.
static void AccountAfterSeventyDays(benchmark::State& state) {
    ServeAgainstStoring<CUserInfoRequest>(state, 70 * 86400);
}
BENCHMARK(AccountAfterSeventyDays)->Unit(benchmark::kMicrosecond)->UseManualTime();
// At the end of a season, when all rivals have finished.
static void ArenaBoard(benchmark::State& state) { ServeAgainstStoring<CGetLeaderboardsDataRequest>(state, 2 * 86400); }
BENCHMARK(ArenaBoard)->Unit(benchmark::kMicrosecond)->UseManualTime();
