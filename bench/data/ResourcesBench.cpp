#include "bench/Measure.h"
#include "data/CResources.h"
#include "data/records/CConfigAi.h"
#include <malloc.h>

// Promised: the 328 records that every start needs in under 30 ms, and all of them in under 4 MB.
static void ReadRecordsAtTheStart(benchmark::State& state) {
    Content::Find("layers"); // opens the package
    size_t before = mallinfo2().uordblks;
    for (auto _ : state)
        CResources::ForceInit();
    state.counters["KB"] = static_cast<double>(mallinfo2().uordblks - before) / 1024;
}
BENCHMARK(ReadRecordsAtTheStart)->Iterations(1)->Unit(benchmark::kMillisecond);

// Promised: no memory for a record that is there.
static void FindARecord(benchmark::State& state) {
    CResources::GetEnemyConfig(EAiId::ZombieNormal);
    Measure(state, [] { benchmark::DoNotOptimize(CResources::GetEnemyConfig(EAiId::ZombieNormal)); });
}
BENCHMARK(FindARecord);
