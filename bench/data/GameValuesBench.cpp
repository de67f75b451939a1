/*
 * Times three kinds of work on the tables of game values: building them all, looking up a damage
 * factor and choosing a room type. Each benchmark puts its work into a lambda and passes it to
 * Measure with a limit in milliseconds. Results go through DoNotOptimize, or the compiler could
 * drop work whose outcome nobody uses.
 */
#include "bench/Measure.h"
#include "data/CAdsController.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticAvatars.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticBoosters.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/CConfigStaticDailyRewards.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticLuckyWheel.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticProfile.h"
#include "data/CConfigStaticQuests.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticSkills.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/CConfigStaticTreasureJourney.h"
#include <malloc.h>

// Limits for all tables together: 0.12 ms and 200 KB.
static void BuildTables(benchmark::State& state) {
    auto build = [] {
        // On the heap, so that the tables' own size counts in the KB below, along with what they
        // allocate themselves.
        auto tables = std::make_unique<
            std::tuple<CConfigStaticBattlePass, CConfigStaticArena, CConfigStaticSkills, CConfigStaticPerks,
                       CConfigStaticStoreSortiment, CConfigStaticQuests, CConfigStaticChapter, CConfigStaticItem,
                       CConfigStaticRewards, CConfigStaticDailyDeals, CConfigStaticProfile, CConfigStaticChampion,
                       CConfigStaticDailyRewards, CConfigStaticLuckyWheel, CAdsController, CConfigStaticAvatars,
                       CConfigStaticBoosters, CConfigStaticTreasureJourney>>();
        benchmark::DoNotOptimize(tables);
        return tables;
    };
    Measure(state, build, {.milliseconds = 0.12});
    const size_t before = mallinfo2().uordblks; // slow after other measurements, so not inside the measured time
    // Must stay alive until the next line has read the heap. If the result were dropped, its
    // memory would be freed and the difference would miss it.
    const auto tables = build();
    AtMost(state, "KB", static_cast<double>(mallinfo2().uordblks - before) / 1024, 200);
}
BENCHMARK(BuildTables)->Unit(benchmark::kMicrosecond);

// Limit: 9 ns, because it is called at every hit.
static void DamageOfARound(benchmark::State& state) {
    int round = 0;
    auto look = [&] {
        // The round runs through 1 to 31, then 0, and starts again (32 & 31 is 0), so successive
        // calls don't repeat the same argument.
        benchmark::DoNotOptimize(CConfigStaticChapter::GetEnemyDamageMod(++round & 31, ERoomType::Fight,
                                                                         EChapterId::Chapter7, EArenaEvent::Standard));
    };
    Measure(state, look, {.milliseconds = 0.000009});
}
BENCHMARK(DamageOfARound);

// Limit: 0.35 microseconds.
static void TypeOfARound(benchmark::State& state) {
    // Looked up once, outside the lambda, so that only GetRoomTypeAt is measured.
    const auto& chapter = *CConfigGameValues::chapters()[EChapterId::Chapter2];
    int seed = 0;
    auto type = [&] {
        benchmark::DoNotOptimize(&chapter.GetRoomTypeAt(49, ++seed, chapter.id, EArenaEvent::Standard));
    };
    Measure(state, type, {.milliseconds = 0.00035});
}
BENCHMARK(TypeOfARound);
