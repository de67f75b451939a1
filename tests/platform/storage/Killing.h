#pragma once
#include "platform/storage/Files.h"
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <functional>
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
    auto number = static_cast<long>(call.entry.nr);
    return number == SYS_write || number == SYS_openat || number == SYS_fsync || number == SYS_rename ||
           number == SYS_unlink;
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
