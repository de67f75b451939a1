#include "platform/core/Crash.h"
#include "platform/core/Stack.h"
#include <array>
#include <atomic>
#include <csignal>
#include <ctime>
#include <fcntl.h>
#include <unistd.h>

namespace {
// Never destroyed, because the program can also crash while it exits.
std::string& reportFile = *new std::string;
std::string& crashMessage = *new std::string;
std::array<char, 1 << 17> reserve; // stack of the handler, because an overflow leaves no other

std::tm LocalTime() {
    const std::time_t now = std::time(nullptr);
    std::tm parts{};
    localtime_r(&now, &parts);
    return parts;
}

// Allocates no memory, because the heap may be damaged or locked.
void Report(int signal) {
    static std::atomic_flag isReporting;
    if (isReporting.test_and_set()) {
        sleep(1); // until the thread that crashed first has reported
    } else {
        const std::tm now = LocalTime();
        char time[32];
        const size_t length = std::strftime(time, sizeof time, "%F %T crash:\n", &now);
        const int file = open(reportFile.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
        [[maybe_unused]] ssize_t written = write(STDERR_FILENO, crashMessage.data(), crashMessage.size());
        written = write(file, time, length);
        Stack::WriteTo({STDERR_FILENO, file});
    }
    std::signal(signal, SIG_DFL);
    std::raise(signal);
}
} // namespace

void Crash::ReportTo(std::string file, std::string message) {
    reportFile = std::move(file);
    crashMessage = std::move(message);
    // Both allocate memory at their first call, which must not be in the handler.
    Stack::Addresses();
    LocalTime();
    const stack_t stack{.ss_sp = reserve.data(), .ss_flags = 0, .ss_size = reserve.size()};
    sigaltstack(&stack, nullptr);
    struct sigaction action {};
    action.sa_handler = Report;
    action.sa_flags = SA_ONSTACK;
    for (int crash : {SIGSEGV, SIGABRT, SIGFPE, SIGBUS, SIGILL, SIGQUIT}) // SIGQUIT ends a game that hangs
        sigaction(crash, &action, nullptr);
}
