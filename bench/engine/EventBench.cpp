/*
 * Compares raising an event that has ten listeners with calling the same ten methods directly.
 * Both lambdas make 100 * 10 calls of On, so their times can be compared as a ratio.
 */
#include "bench/Measure.h"
#include "engine/CEvent.h"

struct Listener {
    int heard = 0;
    // Inlined, the direct loop could shrink to a few additions and would no longer measure calls.
    [[gnu::noinline]] void On(int amount) { heard += amount; }
};

// Limit: at most three times as long as direct calls, without allocations.
template <class E> static void InvokeTenListeners(benchmark::State& state) {
    std::array<Listener, 10> listeners;
    E event;
    for (Listener& listener : listeners)
        event += Bind<&Listener::On>(&listener);
    event.Invoke(1);
    constexpr int calls = 100;
    MeasureAgainst(
        state,
        [&] {
            for (int i = 0; i < calls; i++)
                event.Invoke(i);
        },
        [&] {
            for (int i = 0; i < calls; i++)
                for (Listener& listener : listeners)
                    listener.On(i);
        },
        {.timesBare = 3, .allocations = 0});
    benchmark::DoNotOptimize(listeners);
}
BENCHMARK(InvokeTenListeners<CEvent<int>>)->UseManualTime();
