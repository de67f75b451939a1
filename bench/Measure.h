// Measurements of what the game promises. `build/release/bench/measure` runs them all; with --promises it names only
// those that the game breaks, and by how much.
//
// Nothing here is read from the clock on the wall, and of each piece of work the calmest part counts: the verdict is
// the same beside a running build.
#pragma once
#include "bench/Allocations.h"
#include <algorithm>
#include <benchmark/benchmark.h>
#include <ctime>
#include <limits>
#include <span>

inline double ReadClock(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}
// What this thread has worked.
inline double MillisecondsWorked() { return ReadClock(CLOCK_THREAD_CPUTIME_ID); }
// What all threads have worked together: the picture's driver draws on several.
inline double MillisecondsOfAll() { return ReadClock(CLOCK_PROCESS_CPUTIME_ID); }

// The least that a piece of work has taken, in milliseconds.
class BestTime {
public:
    void Add(double milliseconds) { least = std::min(least, milliseconds); }
    template <class F> void Time(F work) {
        const double begin = MillisecondsWorked();
        work();
        Add(MillisecondsWorked() - begin);
    }
    template <class F> void TimeOfAll(F work) {
        const double begin = MillisecondsOfAll();
        work();
        Add(MillisecondsOfAll() - begin);
    }
    operator double() const { return least; }

private:
    double least = std::numeric_limits<double>::infinity();
};

// Notes a value that may not rise above `most`.
void AtMost(benchmark::State& state, const std::string& what, double value, double most);
// The same for milliseconds, as they are promised for the desk on which the game is written: elsewhere they are
// measured against a piece of work that takes 50 of them there.
void TimeAtMost(benchmark::State& state, const std::string& what, double milliseconds, double most);

// What one turn of a measurement may cost; what is left out is only noted.
struct SBudget {
    double milliseconds = 0;
    double timesBare = 0;
    double allocations = -1;
};
void NoteAllocations(benchmark::State& state, size_t asked, const SBudget& promised);

// Ten stretches of a measurement's turns, so that turns of many kinds can be compared.
class Stretch {
public:
    explicit Stretch(const benchmark::State& state)
        : length(std::max<benchmark::IterationCount>(state.max_iterations / 10, 1)) {}
    bool EndsWithThisTurn() {
        if (++turn < length)
            return false;
        turn = 0;
        return true;
    }
    double Length() const { return static_cast<double>(length); }

private:
    benchmark::IterationCount length, turn = 0;
};

// Runs the work once for each iteration and notes how often it asked for memory.
template <class F> void Measure(benchmark::State& state, F work, SBudget promised = {}) {
    Stretch stretch(state);
    BestTime least;
    const size_t before = Allocations::Count();
    double begin = MillisecondsWorked();
    for (auto _ : state) {
        work();
        if (stretch.EndsWithThisTurn()) {
            const double end = MillisecondsWorked();
            least.Add(end - begin);
            begin = end;
        }
    }
    NoteAllocations(state, Allocations::Count() - before, promised);
    if (promised.milliseconds > 0)
        TimeAtMost(state, "ms", least / stretch.Length(), promised.milliseconds);
}

// Also notes how many times longer the work takes than the bare steps that it cannot do without.
template <class F, class G> void MeasureAgainst(benchmark::State& state, F work, G bare, SBudget promised = {}) {
    Stretch stretch(state);
    BestTime leastOfWork, leastOfBare;
    double ofWork = 0, ofBare = 0;
    size_t asked = 0;
    for (auto _ : state) {
        const size_t before = Allocations::Count();
        const double begin = MillisecondsWorked();
        work();
        const double middle = MillisecondsWorked();
        asked += Allocations::Count() - before;
        bare();
        ofBare += MillisecondsWorked() - middle;
        ofWork += middle - begin;
        state.SetIterationTime((middle - begin) / 1e3);
        if (stretch.EndsWithThisTurn()) {
            leastOfWork.Add(std::exchange(ofWork, 0));
            leastOfBare.Add(std::exchange(ofBare, 0));
        }
    }
    NoteAllocations(state, asked, promised);
    const double times = leastOfWork / leastOfBare;
    if (promised.timesBare > 0)
        AtMost(state, "times bare", times, promised.timesBare);
    else
        state.counters["times bare"] = times;
}

// What can only be measured in a program that has done nothing else yet.
struct Alone {
    using Work = std::vector<double> (*)(); // gives back what it has measured
    Alone(const char* name, Work work);
    // In a process of its own. False: it came to no end.
    bool Run(std::span<BestTime> measured) const;
    const char* name;
    Work work;
};
