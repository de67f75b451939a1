#include "bench/Measure.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include <malloc.h>

static const Alone records("records", [] {
    auto held = [] { return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd); };
    Content::Find("layers"); // opens the content package
    const double before = held(), begin = MillisecondsWorked();
    CResources::ForceInit();
    return std::vector{MillisecondsWorked() - begin, (held() - before) / 1e6};
});

// Limits for loading the records that every start needs: 16 ms and 4 MB. The time is usually 4 to 10 ms: it depends on
// how the system caches the mapped content package and provides memory.
static void ReadRecordsAtTheStart(benchmark::State& state) {
    std::array<BestTime, 2> read;
    for (auto _ : state)
        if (!records.Run(read))
            state.SkipWithError("the records cannot be read");
    TimeAtMost(state, "ms", read[0], 16);
    AtMost(state, "MB", read[1], 4);
}
BENCHMARK(ReadRecordsAtTheStart)->Iterations(5)->Unit(benchmark::kMillisecond);

// Limit: finding a loaded record allocates no memory.
static void FindARecord(benchmark::State& state) {
    CResources::GetEnemyConfig(EAiId::ZombieNormal);
    Measure(state, [] { benchmark::DoNotOptimize(CResources::GetEnemyConfig(EAiId::ZombieNormal)); },
            {.allocations = 0});
}
BENCHMARK(FindARecord);
