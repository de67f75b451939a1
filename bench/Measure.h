// Measurements of what the game promises. `build/release/bench/measure` runs them all; with --promises it names only
// those that the game breaks, and by how much.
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

// Notes a value that may not rise above `most`.
void AtMost(benchmark::State& state, const std::string& what, double value, double most);
// The same for milliseconds, as they are promised for the desk on which the game is written: elsewhere they are
// measured against a piece of work that takes 50 of them there.
void TimeAtMost(benchmark::State& state, const std::string& what, double milliseconds, double most);

// What one turn of a measurement may cost; what is left out is only noted.
struct SPromised {
    double milliseconds = 0;
    double timesBare = 0;
    double allocations = -1;
};

// Runs the work once for each iteration and notes how often it asked for memory.
template <class F> void Measure(benchmark::State& state, F work, SPromised promised = {}) {
    const size_t before = Allocations::Count();
    const double begin = MillisecondsWorked();
    for (auto _ : state)
        work();
    const double took = MillisecondsWorked() - begin;
    const auto turns = static_cast<double>(std::max<benchmark::IterationCount>(state.iterations(), 1));
    const double asked = static_cast<double>(Allocations::Count() - before) / turns;
    if (promised.allocations >= 0)
        AtMost(state, "allocations", asked, promised.allocations);
    else
        state.counters["allocations"] = asked;
    if (promised.milliseconds > 0)
        TimeAtMost(state, "ms", took / turns, promised.milliseconds);
}

// Also notes how many times longer the work takes than the bare steps that it cannot do without.
template <class F, class G> void MeasureAgainst(benchmark::State& state, F work, G bare, SPromised promised = {}) {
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
    const auto turns = static_cast<double>(std::max<benchmark::IterationCount>(state.iterations(), 1));
    const double times = static_cast<double>(ofWork.count()) / static_cast<double>(ofBare.count());
    if (promised.allocations >= 0)
        AtMost(state, "allocations", static_cast<double>(asked) / turns, promised.allocations);
    else
        state.counters["allocations"] = static_cast<double>(asked) / turns;
    if (promised.timesBare > 0)
        AtMost(state, "times bare", times, promised.timesBare);
    else
        state.counters["times bare"] = times;
}

// What can only be measured in a program that has done nothing else yet. `numbers` are what the work gives back.
struct Alone {
    using Work = std::vector<double> (*)();
    Alone(const char* name, Work work);
    std::vector<double> Run() const; // in a process of its own; empty: it came to no end
    const char* name;
    Work work;
};
