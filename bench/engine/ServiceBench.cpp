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

// Promised: about a field read.
static void ReadService(benchmark::State& state) {
    App::Reset();
    CBell::Instance();
    Measure(state, [] { benchmark::DoNotOptimize(CBell::Instance()->rings); });
    App::Reset();
    CSingletonBase::ForgetAll();
}
BENCHMARK(ReadService);
