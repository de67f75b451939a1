// Measurements of what the game promises. `build/release/bench/measure` runs them all.
#pragma once
#include "bench/Allocations.h"
#include <benchmark/benchmark.h>
#include <chrono>
#include <ctime>

// What this thread has worked: on a busy machine the clock on the wall tells more of its neighbours.
inline double MillisecondsWorked() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}

// Runs the work once for each iteration and notes how often it asked for memory.
template <class F> void Measure(benchmark::State& state, F work) {
    size_t before = Allocations::Count();
    for (auto _ : state)
        work();
    size_t asked = Allocations::Count() - before;
    state.counters["allocations"] = benchmark::Counter(static_cast<double>(asked), benchmark::Counter::kAvgIterations);
}

// Also notes how many times longer the work takes than the bare steps that it cannot do without.
template <class F, class G> void MeasureAgainst(benchmark::State& state, F work, G bare) {
    using Clock = std::chrono::steady_clock;
    Clock::duration ofWork{}, ofBare{};
    size_t asked = 0;
    for (auto _ : state) {
        size_t before = Allocations::Count();
        auto begin = Clock::now();
        work();
        auto middle = Clock::now();
        asked += Allocations::Count() - before;
        bare();
        ofBare += Clock::now() - middle;
        ofWork += middle - begin;
        state.SetIterationTime(std::chrono::duration<double>(middle - begin).count());
    }
    state.counters["allocations"] = benchmark::Counter(static_cast<double>(asked), benchmark::Counter::kAvgIterations);
    state.counters["times bare"] = static_cast<double>(ofWork.count()) / static_cast<double>(ofBare.count());
}
