/*
 * Runs the registered measurements in one of three ways. With --alone and a name, it runs only
 * that work and prints its numbers, which is how Alone::Run gets values from a new process. With
 * --limits, a LimitReporter compares the counters with their limits, and measurements that exceed
 * them are repeated. Otherwise the benchmark library prints its usual report. Limits travel as
 * counters: AtMost stores each beside its value under a prefixed name, and the reporter pairs them
 * again.
 */
#include "bench/Measure.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "platform/scene/App.h"
#include "platform/storage/Files.h"
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <random>
#include <unistd.h>

namespace {
constexpr std::string_view limitPrefix = "limit ";

// The list is created on first use, so Alone objects in other files can register during static
// initialization, whose order between files isn't fixed.
std::vector<const Alone*>& AllAlone() {
    static std::vector<const Alone*> all;
    return all;
}

// How many times slower this machine is at this moment than the reference machine.
double Slowness() {
    // Milliseconds for the fastest of the three sorts: 75 here give a slowness of 1.5.
    constexpr double onReferenceMachine = 50;
    BestTime sorting;
    for (int turn = 0; turn < 3; turn++) {
        // The same seed in each turn gives the same numbers to sort, so the turns differ only in
        // speed.
        std::minstd_rand random(1);
        std::vector<uint32_t> numbers(700000);
        for (uint32_t& number : numbers)
            number = static_cast<uint32_t>(random());
        sorting.Time([&] { std::ranges::sort(numbers); });
        benchmark::DoNotOptimize(numbers.data());
    }
    return sorting / onReferenceMachine;
}

// Temporary data folder of the measurements. Their program lies one folder below the packed content.
class TemporaryFolder {
public:
    TemporaryFolder() : path((std::filesystem::temp_directory_path() / "vandrel-bench-XXXXXX").string()) {
        // mkdtemp writes the final name over the X characters, so `path` is the real folder from
        // here on.
        Require(::mkdtemp(path.data()) != nullptr, "The temporary folder can't be created");
        Files::SetDataFolder(path);
        Files::SetPackageFolder(Files::PackageFolder() + "/..");
    }
    ~TemporaryFolder() {
        App::Reset(); // also ends everything that still writes files
        Threads::WaitForOrderedWork();
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }

private:
    std::string path;
};

// Empty if it was measured. Newer library versions name the fields differently.
template <class Run> std::string WhyLeftOut(const Run& run) {
    if constexpr (requires { run.skipped; })
        return run.skipped ? run.skip_message : "";
    else
        return run.error_occurred ? run.error_message : "";
}

class LimitReporter : public benchmark::BenchmarkReporter {
public:
    bool ReportContext(const Context&) override { return true; }
    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            if (const std::string why = WhyLeftOut(run); !why.empty())
                Note(run, why);
            // The counter "limit ms", for example, holds the limit of the counter "ms".
            for (const auto& [name, most] : run.counters)
                if (name.starts_with(limitPrefix))
                    Judge(run, name.substr(limitPrefix.size()), most);
        }
    }
    // Becomes the exit code: 1 if a limit was exceeded or a measurement left out, 0 if all limits
    // are kept, 2 if there was none to check.
    int Verdict() const {
        for (const auto& [name, text] : broken)
            std::puts(text.c_str());
        if (!broken.empty())
            return 1;
        std::puts(judged > 0 ? "All limits are kept." : "No limits in these measurements.");
        return judged > 0 ? 0 : 2;
    }
    // Expression that selects the measurements with exceeded limits; empty: there are none.
    std::string Exceeding() const {
        // The names A and B give "^(A|B)(/|$)". The end admits arguments after a slash, but not a
        // longer name that begins with A.
        std::string names;
        for (const auto& [name, text] : broken)
            names += (names.empty() ? "^(" : "|") + name;
        return names.empty() ? names : names + ")(/|$)";
    }

private:
    void Judge(const Run& run, const std::string& what, double most) {
        judged++;
        // Throws if the value is missing, so a limit must be stored together with its value, as
        // AtMost does.
        const double value = run.counters.at(what);
        char text[200];
        if (value <= (most > 0 ? most : 0.1)) // zero allows for a list that still grows; NaN fails
            return;
        if (most > 0)
            std::snprintf(text, sizeof text, "%s: %.2f times the limit", what.c_str(), value / most);
        else
            std::snprintf(text, sizeof text, "%s: %.2g instead of 0", what.c_str(), value);
        Note(run, text);
    }
    void Note(const Run& run, const std::string& text) {
        broken.emplace_back(run.run_name.function_name, run.benchmark_name() + ": " + text);
    }
    int judged = 0;
    std::vector<std::pair<std::string, std::string>> broken; // name of the measurement, and what to print
};
} // namespace

void AtMost(benchmark::State& state, const std::string& what, double value, double most) {
    state.counters[what] = value;
    state.counters[std::string(limitPrefix) + what] = most;
}

void TimeAtMost(benchmark::State& state, const std::string& what, double milliseconds, double most) {
    // Slowness is measured anew for each call: at a slowness of 2, 30 milliseconds count as 15.
    AtMost(state, what, milliseconds / Slowness(), most);
}

void NoteAllocations(benchmark::State& state, size_t asked, const SLimit& limit) {
    const double each =
        static_cast<double>(asked) / static_cast<double>(std::max<benchmark::IterationCount>(state.iterations(), 1));
    // 0 is a real limit; only a negative one means that the number is just recorded.
    if (limit.allocations >= 0)
        AtMost(state, "allocations", each, limit.allocations);
    else
        state.counters["allocations"] = each;
}

// The list keeps the address, so the object must still exist when main searches for its name.
Alone::Alone(const char* name, Work work) : name(name), work(work) { AllAlone().push_back(this); }

// Starts this same program again: $PPID in the shell is the current process, whose link leads to
// its executable. Each number goes to the BestTime at its position, so repeated calls keep the
// shortest times. If fewer numbers arrive than expected, those that did have been added, but the
// result is false.
bool Alone::Run(std::span<BestTime> measured) const {
    size_t count = 0;
    FILE* answer =
        ::popen((std::string("\"$(readlink /proc/$PPID/exe)\" --alone ") + name + " 2>/dev/null").c_str(), "r");
    for (double number = 0; answer && count < measured.size() && std::fscanf(answer, "%lf", &number) == 1; count++)
        measured[count].Add(number);
    if (answer)
        ::pclose(answer);
    return count == measured.size();
}

int main(int count, char** words) try {
    const TemporaryFolder folder;
    if (count == 3 && !std::strcmp(words[1], "--alone")) {
        // The numbers go to a copy of the original stdout, which is the caller's pipe.
        FILE* answer = ::fdopen(::dup(STDOUT_FILENO), "w");
        ::dup2(STDERR_FILENO, STDOUT_FILENO); // scenes print to stdout, too
        for (const Alone* one : AllAlone())
            if (!std::strcmp(one->name, words[2]))
                for (double number : one->work())
                    std::fprintf(answer, "%f\n", number);
        return std::fclose(answer);
    }
    Log::ShowErrorsOnly();
    const bool onlyExceeded = count > 1 && !std::strcmp(words[1], "--limits");
    char quick[] = "--benchmark_min_time=0.1";
    // The library doesn't know --limits, so an option that it does know takes its place; the words
    // after it still work.
    if (onlyExceeded)
        words[1] = quick;
    benchmark::Initialize(&count, words);
    if (benchmark::ReportUnrecognizedArguments(count, words))
        return 2;
    // The library returns how many measurements ran, so the exit code is 1 if there were none.
    if (!onlyExceeded)
        return benchmark::RunSpecifiedBenchmarks() == 0;
    // Other programs and virtual machines disturb some measurements: repeat those.
    LimitReporter reporter;
    benchmark::RunSpecifiedBenchmarks(&reporter);
    for (int repetition = 0; repetition < 3 && !reporter.Exceeding().empty(); repetition++) {
        const std::string exceeding = reporter.Exceeding();
        // Starts from nothing, so the verdict rests on the last repetition alone, and measurements
        // that now keep their limits drop out.
        reporter = LimitReporter();
        benchmark::RunSpecifiedBenchmarks(&reporter, exceeding);
    }
    return reporter.Verdict();
} catch (const AssertionError& broken) {
    std::puts(broken.what());
    return 1;
}
