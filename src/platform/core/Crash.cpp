#include "platform/core/Crash.h"
#include "platform/core/Stack.h"
#include <array>
#include <atomic>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <ctime>
#include <fcntl.h>
#include <ucontext.h>
#include <unistd.h>

namespace {
// Never destroyed, because the program can also crash while it exits.
std::string& reportFile = *new std::string;
std::string& crashMessage = *new std::string;
std::chrono::seconds localTime; // minus UTC
// Stack of the handler, because an overflow leaves no other. As large as a usual one: libbacktrace of GCC 16 reads
// debug information recursively.
std::array<char, 8 << 20> reserve;
std::atomic<int> crashSignal;          // the one that is being reported
constexpr unsigned longestReport = 10; // seconds

// Ends the program as without a handler: the system may save a core dump.
void End(int) {
    const int signal = crashSignal;
    std::signal(signal, SIG_DFL);
    sigset_t blocked;
    sigemptyset(&blocked);
    sigaddset(&blocked, signal);
    pthread_sigmask(SIG_UNBLOCK, &blocked, nullptr);
    std::raise(signal);
}

// Without localtime, which waits for ever if it was interrupted by the crash.
void WriteTime(int file) {
    using namespace std::chrono;
    const auto now = floor<seconds>(system_clock::now()) + localTime;
    const year_month_day date(floor<days>(now));
    const auto second = static_cast<int>((now - floor<days>(now)).count());
    char text[64];
    const int length = std::snprintf(text, sizeof text, "%d-%02u-%02u %02d:%02d:%02d crash:\n",
                                     static_cast<int>(date.year()), static_cast<unsigned>(date.month()),
                                     static_cast<unsigned>(date.day()), second / 3600, second / 60 % 60, second % 60);
    [[maybe_unused]] ssize_t written = write(file, text, static_cast<size_t>(length));
}

// A call into no function, such as a virtual call of a deleted object, ends the readable part of the stack. So continue
// as if it had returned: the report must name its caller.
void ReturnFromInvalidCall(const siginfo_t& cause, ucontext_t& interrupted) {
    mcontext_t& cpu = interrupted.uc_mcontext;
#ifdef __x86_64__
    if (reinterpret_cast<greg_t>(cause.si_addr) == cpu.gregs[REG_RIP]) {
        cpu.gregs[REG_RIP] = *reinterpret_cast<greg_t*>(cpu.gregs[REG_RSP]);
        cpu.gregs[REG_RSP] += sizeof(greg_t);
    }
#elif defined(__aarch64__)
    if (reinterpret_cast<uintptr_t>(cause.si_addr) == cpu.pc)
        cpu.pc = cpu.regs[30];
#endif
}

// Allocates no memory, because the heap may be damaged or locked.
void Report(int signal, siginfo_t* cause, void* interrupted) {
    static std::atomic_flag isReporting;
    while (isReporting.test_and_set())
        pause(); // until the thread that crashed first has reported
    crashSignal = signal;
    std::signal(SIGALRM, End);
    alarm(longestReport); // it may need a lock of a thread that hangs
    const int file = open(reportFile.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
    [[maybe_unused]] ssize_t written = write(STDERR_FILENO, crashMessage.data(), crashMessage.size());
    WriteTime(file);
    if (signal == SIGSEGV)
        ReturnFromInvalidCall(*cause, *static_cast<ucontext_t*>(interrupted));
    Stack::WriteTo({STDERR_FILENO, file});
    End(signal);
}
} // namespace

void Crash::ReportTo(std::string file, std::string message) {
    reportFile = std::move(file);
    crashMessage = std::move(message);
    Stack::Addresses(); // allocates memory at its first call, which must not be in the handler
    const std::time_t now = std::time(nullptr);
    std::tm parts{};
    localTime = std::chrono::seconds(localtime_r(&now, &parts)->tm_gmtoff);
    const stack_t stack{.ss_sp = reserve.data(), .ss_flags = 0, .ss_size = reserve.size()};
    sigaltstack(&stack, nullptr);
    struct sigaction action {};
    action.sa_flags = SA_ONSTACK | SA_SIGINFO;
    action.sa_sigaction = Report;
    sigfillset(&action.sa_mask); // a crash of the handler itself ends the program at once
    sigdelset(&action.sa_mask, SIGALRM);
    for (int crash : {SIGSEGV, SIGABRT, SIGFPE, SIGBUS, SIGILL, SIGQUIT}) // SIGQUIT ends a game that hangs
        sigaction(crash, &action, nullptr);
}
