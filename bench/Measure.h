// Performance measurements with limits. `build/release/bench/measure` runs them all; with --limits it prints only
// exceeded limits, and by how much.
//
// All times are CPU times, and the fastest part of each measurement counts, so a busy machine doesn't change the
// result.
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
// CPU time of this thread.
inline double MillisecondsWorked() { return ReadClock(CLOCK_THREAD_CPUTIME_ID); }
// CPU time of all threads: the graphics driver draws on several.
inline double MillisecondsOfAll() { return ReadClock(CLOCK_PROCESS_CPUTIME_ID); }

// The shortest time that some work has taken, in milliseconds.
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

// Records a value that may not exceed `most`.
void AtMost(benchmark::State& state, const std::string& what, double value, double most);
// The same for milliseconds. The limit holds for the reference machine; on others it is scaled by the time that they
// need for a fixed piece of work.
void TimeAtMost(benchmark::State& state, const std::string& what, double milliseconds, double most);

// Limits for one iteration of a measurement; those that aren't set are only recorded.
struct SLimit {
    double milliseconds = 0;
    double timesBare = 0;
    double allocations = -1;
};
void NoteAllocations(benchmark::State& state, size_t asked, const SLimit& limit);

// Divides a measurement's iterations into ten parts, so that iterations of different cost can be compared.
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

// Runs the work once per iteration and counts its allocations.
template <class F> void Measure(benchmark::State& state, F work, SLimit limit = {}) {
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
    NoteAllocations(state, Allocations::Count() - before, limit);
    if (limit.milliseconds > 0)
        TimeAtMost(state, "ms", least / stretch.Length(), limit.milliseconds);
}

// Also records the ratio between the time of the work and that of `bare`, the part of it that can't be avoided.
template <class F, class G> void MeasureAgainst(benchmark::State& state, F work, G bare, SLimit limit = {}) {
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
    NoteAllocations(state, asked, limit);
    const double times = leastOfWork / leastOfBare;
    if (limit.timesBare > 0)
        AtMost(state, "times bare", times, limit.timesBare);
    else
        state.counters["times bare"] = times;
}

// A measurement that needs a new process, in which nothing else has run yet.
struct Alone {
    using Work = std::vector<double> (*)(); // returns the measured values
    Alone(const char* name, Work work);
    // False: it didn't finish.
    bool Run(std::span<BestTime> measured) const;
    const char* name;
    Work work;
};
