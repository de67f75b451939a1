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
        std::error_code ignored; // another thread may just be writing into it
        std::filesystem::remove_all(path, ignored);
    }
    std::string Path(const std::string& name) const { return path + "/" + name; }

private:
    std::string before, path;
};

// Whether the process stands before a call that changes a file.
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
    case SYS_rename:
    case SYS_unlink:
        return true;
    default:
        return false;
    }
}

// Does the work in a process of its own, which dies before its first change of a file, then before its second one, and
// so on until it comes to its end. After each death `check` looks at what stands on the disk.
// How many deaths there were; 0: this machine lets nobody look on.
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

// For a whole game with all its threads. Starts the running test once more in a program of its own, with `life` in its
// environment as LIFE. From that one's MayDieNow() on its changes of files count, and it dies before this one.
// Its exit code; -1: it was killed.
inline int LiveUntilChange(const std::string& life, int last) {
    const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
    const std::string filter = std::string("--gtest_filter=") + test.test_suite_name() + "." + test.name();
    const pid_t child = fork();
    if (child == 0) {
        setenv("LIFE", life.c_str(), 1);
        unsetenv("GTEST_TOTAL_SHARDS");
        unsetenv("GTEST_SHARD_INDEX");
        if (ptrace(PTRACE_TRACEME, 0, nullptr, nullptr) != 0)
            _exit(0); // this machine lets nobody look on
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
    for (int left = -1;;) { // below 0: it may not die yet
        const pid_t thread = waitpid(-1, &state, __WALL);
        if (thread < 0 || (thread == child && !WIFSTOPPED(state)))
            return WIFEXITED(state) ? WEXITSTATUS(state) : -1;
        if (!WIFSTOPPED(state))
            continue;
        int signal = WSTOPSIG(state);
        if (signal == SIGUSR2) {
            left = last;
            for (const auto& other : std::filesystem::directory_iterator("/proc/" + ToText(child) + "/task"))
                syscall(SYS_tgkill, child, std::stoi(other.path().filename()), SIGSTOP); // from now on it is watched
        } else if (signal == call && left >= 0 && IsBeforeChange(thread) && left-- == 0)
            kill(child, SIGKILL);
        if (signal == SIGUSR2 || signal == call || signal == SIGTRAP || signal == SIGSTOP)
            signal = 0; // ours, not its own
        ptrace(left < 0 ? PTRACE_CONT : PTRACE_SYSCALL, thread, nullptr, signal);
    }
}
inline void MayDieNow() { raise(SIGUSR2); }
