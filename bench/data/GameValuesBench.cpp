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

// Limit: less than a millisecond and 256 KB for all tables together.
static void BuildTables(benchmark::State& state) {
    size_t bytes = 0;
    auto build = [&] {
        size_t before = mallinfo2().uordblks;
        auto tables = std::make_unique<
            std::tuple<CConfigStaticBattlePass, CConfigStaticArena, CConfigStaticSkills, CConfigStaticPerks,
                       CConfigStaticStoreSortiment, CConfigStaticQuests, CConfigStaticChapter, CConfigStaticItem,
                       CConfigStaticRewards, CConfigStaticDailyDeals, CConfigStaticProfile, CConfigStaticChampion,
                       CConfigStaticDailyRewards, CConfigStaticLuckyWheel, CAdsController, CConfigStaticAvatars,
                       CConfigStaticBoosters, CConfigStaticTreasureJourney>>();
        benchmark::DoNotOptimize(tables);
        bytes = mallinfo2().uordblks - before;
    };
    Measure(state, build, {.milliseconds = 1});
    AtMost(state, "KB", static_cast<double>(bytes) / 1024, 256);
}
BENCHMARK(BuildTables)->Unit(benchmark::kMicrosecond);

// Limit: less than 0.1 microseconds, because it is called at every hit.
static void DamageOfARound(benchmark::State& state) {
    int round = 0;
    auto look = [&] {
        benchmark::DoNotOptimize(CConfigStaticChapter::GetEnemyDamageMod(++round & 31, ERoomType::Fight,
                                                                         EChapterId::Chapter7, EArenaEvent::Standard));
    };
    Measure(state, look, {.milliseconds = 0.0001});
}
BENCHMARK(DamageOfARound);

// Limit: less than a microsecond.
static void TypeOfARound(benchmark::State& state) {
    const auto& chapter = *CConfigGameValues::chapters()[EChapterId::Chapter2];
    int seed = 0;
    auto type = [&] {
        benchmark::DoNotOptimize(&chapter.GetRoomTypeAt(49, ++seed, chapter.id, EArenaEvent::Standard));
    };
    Measure(state, type, {.milliseconds = 0.001});
}
BENCHMARK(TypeOfARound);
