/*
 * Compares fetching the singleton for each read with reading through a pointer that was fetched
 * once. Both loops read the field 10000 times.
 */
#include "bench/Measure.h"
#include "engine/CSingleton.h"
#include "platform/scene/App.h"

class CBell final : public CSingleton<CBell> {
    DESCRIBED(CBell)
public:
    int rings = 0;
};
DESCRIBE(CBell, CSingleton<CBell>)
END

// Limit: at most three times as long as reading a field.
static void ReadService(benchmark::State& state) {
    App::Reset();
    constexpr int times = 10000;
    // Fetched before the measurement, so the first call of Instance() isn't part of either time.
    CBell* bell = CBell::Instance();
    MeasureAgainst(
        state,
        [] {
            for (int i = 0; i < times; i++)
                benchmark::DoNotOptimize(CBell::Instance()->rings);
        },
        [&] {
            for (int i = 0; i < times; i++)
                benchmark::DoNotOptimize(bell->rings);
        },
        {.timesBare = 3});
    App::Reset();
    CSingletonBase::ForgetAll();
}
BENCHMARK(ReadService)->UseManualTime();
