#pragma once
#include "platform/storage/Files.h"
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <string>
#include <sys/ptrace.h>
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
        std::filesystem::remove_all(path);
    }
    std::string Path(const std::string& name) const { return path + "/" + name; }

private:
    std::string before, path;
};

// Does the work in a process of its own, which dies before its first call of the system, then before its second one,
// and so on until it comes to its end. After each death `check` looks at what stands on the disk.
// How many deaths there were; 0: this machine lets nobody look on.
inline int KillAtEachCall(const std::function<void()>& prepare, const std::function<void()>& work,
                          const std::function<void()>& check) {
    for (int calls = 0;; calls++) {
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
        ptrace(PTRACE_SETOPTIONS, child, nullptr, PTRACE_O_EXITKILL);
        // Each call stops the process twice: at its beginning and at its end.
        for (int stops = 0; WIFSTOPPED(state) && stops <= calls * 2; stops++) {
            ptrace(PTRACE_SYSCALL, child, nullptr, nullptr);
            waitpid(child, &state, 0);
        }
        bool isAlive = WIFSTOPPED(state);
        if (isAlive) {
            kill(child, SIGKILL);
            waitpid(child, &state, 0);
        }
        check();
        if (!isAlive)
            return calls;
    }
}
