#include "bench/Measure.h"
#include <cstdio>
#include <cstring>
#include <random>

namespace {
constexpr std::string_view promised = "promised ";
constexpr double margin = 1.25; // a machine has other things to do as well

std::vector<const Alone*>& AllAlone() {
    static std::vector<const Alone*> all;
    return all;
}

// How many times slower this machine is than the desk, at this moment.
double Slowness() {
    constexpr double onTheDesk = 50;
    std::minstd_rand random(1);
    std::vector<uint32_t> numbers(700000);
    for (uint32_t& number : numbers)
        number = static_cast<uint32_t>(random());
    const double begin = MillisecondsWorked();
    std::sort(numbers.begin(), numbers.end());
    benchmark::DoNotOptimize(numbers.data());
    return (MillisecondsWorked() - begin) / onTheDesk;
}

class BrokenPromises : public benchmark::BenchmarkReporter {
public:
    bool ReportContext(const Context&) override { return true; }
    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            if (run.error_occurred)
                Tell(run, run.error_message);
            for (const auto& [name, most] : run.counters)
                if (name.starts_with(promised))
                    Judge(run, name.substr(promised.size()), most);
        }
    }
    int Count() const { return count; }

private:
    void Judge(const Run& run, const std::string& what, double most) {
        const double value = run.counters.at(what);
        char text[200];
        if (most == 0 && value >= 0.5)
            std::snprintf(text, sizeof text, "%s: %.0f instead of none", what.c_str(), value);
        else if (most > 0 && value > most * margin)
            std::snprintf(text, sizeof text, "%s: %.2f times what is promised", what.c_str(), value / most);
        else
            return;
        Tell(run, text);
    }
    void Tell(const Run& run, const std::string& text) {
        std::printf("%s: %s\n", run.benchmark_name().c_str(), text.c_str());
        count++;
    }
    int count = 0;
};
} // namespace

void AtMost(benchmark::State& state, const std::string& what, double value, double most) {
    state.counters[what] = value;
    state.counters[std::string(promised) + what] = most;
}

void TimeAtMost(benchmark::State& state, const std::string& what, double milliseconds, double most) {
    AtMost(state, what, milliseconds / Slowness(), most);
}

Alone::Alone(const char* name, Work work) : name(name), work(work) { AllAlone().push_back(this); }

std::vector<double> Alone::Run() const {
    std::vector<double> numbers;
    FILE* answer =
        ::popen((std::string("\"$(readlink /proc/$PPID/exe)\" --alone ") + name + " 2>/dev/null").c_str(), "r");
    for (double number = 0; answer && std::fscanf(answer, "%lf", &number) == 1;)
        numbers.push_back(number);
    if (answer)
        ::pclose(answer);
    return numbers;
}

int main(int count, char** words) {
    if (count == 3 && !std::strcmp(words[1], "--alone")) {
        for (const Alone* one : AllAlone())
            if (!std::strcmp(one->name, words[2]))
                for (double number : one->work())
                    std::printf("%f\n", number);
        return 0;
    }
    const bool onlyPromises = count > 1 && !std::strcmp(words[1], "--promises");
    if (onlyPromises)
        std::rotate(words + 1, words + 2, words + count--);
    benchmark::Initialize(&count, words);
    if (benchmark::ReportUnrecognizedArguments(count, words))
        return 2;
    if (!onlyPromises)
        return benchmark::RunSpecifiedBenchmarks() == 0;
    BrokenPromises reporter;
    benchmark::RunSpecifiedBenchmarks(&reporter);
    if (reporter.Count() == 0)
        std::puts("The game keeps its promises.");
    return reporter.Count() > 0;
}
