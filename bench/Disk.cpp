/*
 * Counts the fsync calls of the main thread, whose thread id equals the process id on Linux.
 */
#include "bench/Disk.h"
#include <sys/syscall.h>
#include <unistd.h>

static size_t count = 0;

size_t Disk::Waits() { return count; }

// Replaces the system function.
extern "C" int fsync(int file) {
    if (::syscall(SYS_gettid) == ::getpid())
        count++;
    return static_cast<int>(::syscall(SYS_fsync, file));
}
