#pragma once
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include <csignal>
#include <cstdlib>
#include <fcntl.h>
#include <filesystem>
#include <functional>
#include <gtest/gtest.h>
#include <string>
#include <sys/ptrace.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

// An empty data folder for one test.
class ScratchFolder {
public:
    ScratchFolder() : before(Files::DataFolder()) {
        char name[] = "/tmp/vandrel-test-XXXXXX";
        path = mkdtemp(name);
        Files::SetDataFolder(path);
    }
    ScratchFolder(const ScratchFolder&) = delete;
    ~ScratchFolder() {
        Files::SetDataFolder(before);
        std::error_code ignored; // another thread may still write into it
        std::filesystem::remove_all(path, ignored);
    }
    std::string Path(const std::string& name) const { return path + "/" + name; }

private:
    std::string before, path;
};

// Whether the process is about to make a system call that changes a file.
inline bool IsBeforeChange(pid_t process) {
    __ptrace_syscall_info call{};
    ptrace(PTRACE_GET_SYSCALL_INFO, process, sizeof call, &call);
    if (call.op != PTRACE_SYSCALL_INFO_ENTRY)
        return false;
    switch (static_cast<long>(call.entry.nr)) {
    case SYS_openat:
        return (call.entry.args[2] & (O_CREAT | O_TRUNC)) != 0;
    case SYS_write:
    case SYS_pwrite64:
    case SYS_ftruncate:
    case SYS_fsync:
    case SYS_fdatasync:
#ifdef SYS_rename
    case SYS_rename:
    case SYS_unlink:
#else // ARM has only the newer calls
    case SYS_renameat:
    case SYS_unlinkat:
#endif
        return true;
    default:
        return false;
    }
}

// Runs `work` in a child process that is killed before its first change of a file, then again until its second one, and
// so on until it finishes. After each run, `check` examines the files.
// Returns how often it was killed; 0 if this machine doesn't allow tracing.
inline int KillAtEachChange(const std::function<void()>& prepare, const std::function<void()>& work,
                            const std::function<void()>& check) {
    for (int survived = 0;; survived++) {
        prepare();
        pid_t child = fork();
        if (child == 0) {
            if (ptrace(PTRACE_TRACEME, 0, nullptr, nullptr) != 0)
                _exit(0);
            raise(SIGSTOP);
            work();
            _exit(0);
        }
        int state = 0;
        waitpid(child, &state, 0);
        if (WIFSTOPPED(state))
            ptrace(PTRACE_SETOPTIONS, child, nullptr, PTRACE_O_EXITKILL | PTRACE_O_TRACESYSGOOD);
        for (int changes = 0; WIFSTOPPED(state); changes += IsBeforeChange(child)) {
            if (changes > survived) {
                kill(child, SIGKILL);
                waitpid(child, &state, 0);
                break;
            }
            ptrace(PTRACE_SYSCALL, child, nullptr, nullptr);
            waitpid(child, &state, 0);
        }
        check();
        if (WIFEXITED(state))
            return survived;
    }
}

// The same for a whole game with all its threads. Runs the current test again in a new process, with `life` in the
// environment variable LIFE. After that process calls MayDieNow, it survives `last` changes of files and is killed
// before the next one.
// Returns its exit code, or -1 if it was killed.
inline int LiveUntilChange(const std::string& life, int last) {
    const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
    const std::string filter = std::string("--gtest_filter=") + test.test_suite_name() + "." + test.name();
    const pid_t child = fork();
    if (child == 0) {
        setenv("LIFE", life.c_str(), 1);
        unsetenv("GTEST_TOTAL_SHARDS");
        unsetenv("GTEST_SHARD_INDEX");
        if (ptrace(PTRACE_TRACEME, 0, nullptr, nullptr) != 0)
            _exit(0); // tracing isn't allowed
        raise(SIGSTOP);
        execl("/proc/self/exe", "tests", filter.c_str(), "--gtest_brief=1", nullptr);
        _exit(127);
    }
    int state = 0;
    waitpid(child, &state, 0);
    if (WIFEXITED(state))
        return WEXITSTATUS(state);
    ptrace(PTRACE_SETOPTIONS, child, nullptr, PTRACE_O_EXITKILL | PTRACE_O_TRACESYSGOOD | PTRACE_O_TRACECLONE);
    ptrace(PTRACE_CONT, child, nullptr, nullptr);
    constexpr int call = SIGTRAP | 0x80;
    for (int left = -1;;) { // negative: MayDieNow wasn't called yet
        const pid_t thread = waitpid(-1, &state, __WALL);
        if (thread < 0 || (thread == child && !WIFSTOPPED(state)))
            return WIFEXITED(state) ? WEXITSTATUS(state) : -1;
        if (!WIFSTOPPED(state))
            continue;
        int signal = WSTOPSIG(state);
        if (signal == SIGUSR2) {
            left = last;
            for (const auto& other : std::filesystem::directory_iterator("/proc/" + ToText(child) + "/task"))
                // Stop all its threads, to trace their system calls from now on.
                syscall(SYS_tgkill, child, std::stoi(other.path().filename()), SIGSTOP);
        } else if (signal == call && left >= 0 && IsBeforeChange(thread) && left-- == 0)
            kill(child, SIGKILL);
        if (signal == SIGUSR2 || signal == call || signal == SIGTRAP || signal == SIGSTOP)
            signal = 0; // sent by us or by ptrace
        ptrace(left < 0 ? PTRACE_CONT : PTRACE_SYSCALL, thread, nullptr, signal);
    }
}
inline void MayDieNow() { raise(SIGUSR2); }
