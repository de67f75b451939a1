/*
 * Plays games in forked processes, at most as many at a time as there are usable cores, and
 * collects their results through files. Each child sets up its own data folder, frozen clock and
 * random seed, plays its game and writes the result. The parent waits for all of them, then reads
 * the files in the order of the games, whichever ended first.
 */
#include "bench/Workers.h"
#include "data/CResources.h"
#include "platform/core/Errors.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/scene/Time.h"
#include "platform/storage/Files.h"
#include "platform/text/Format.h"
#include <cstdio>
#include <filesystem>
#include <sched.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {
int CoreCount() { // that this process may use
    cpu_set_t cores;
    return sched_getaffinity(0, sizeof cores, &cores) == 0 ? CPU_COUNT(&cores) : 1;
}

// Neither the time of day nor the speed of the machine may change the results, so the clock stands still.
void Prepare(int game, const std::string& folder) {
    Files::SetPackageFolder(Files::PackageFolder() + "/..");
    Files::MakeFolder(folder);
    Files::SetDataFolder(folder);
    Log::ShowErrorsOnly();
    Time::Freeze(TimePoint(std::chrono::sys_days(std::chrono::year(2027) / 3 / 1)));
    Threads::SetLockstep(true);
    // The seed depends only on the game's number, not on how many games run or when this one
    // starts.
    Random::Seed(static_cast<uint32_t>(game));
    CResources::ForceInit();
}

void StartProcess(const std::function<void()>& run) {
    std::fflush(nullptr); // or both processes would print what is still buffered
    const pid_t process = fork();
    Require(process >= 0, "No further process can be started");
    // Only the parent returns to the caller. The child ends below with _exit, which skips the exit
    // handlers and static destructors inherited from the parent, and therefore has to flush its
    // output itself.
    if (process > 0)
        return;
    run();
    std::fflush(nullptr);
    _exit(0);
}
} // namespace

std::vector<std::string> Workers::Run(int games, const std::function<std::string(int)>& play) {
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / Format("vandrel-games-{0}", getpid());
    const auto folderOf = [&](int game) { return folder / ToText(game); };
    const auto resultOf = [&](int game) { return (folderOf(game) / "result").string(); };
    const int cores = CoreCount();
    bool hasFailed = false;
    for (int started = 0, ended = 0; ended < games; ended++) {
        // With 10 games on 4 cores, four start at once, and then each one that ends makes room for
        // another.
        for (; started < games && started - ended < cores; started++)
            StartProcess([&] {
                // After the fork the child has its own copy of `started`, so the parent's counting
                // doesn't change it.
                Prepare(started, folderOf(started));
                const std::string result = play(started);
                Require(Files::Write(resultOf(started), AsBytes(result)), "The result can't be written");
            });
        int status = 0;
        // The status is also non-zero if a signal ended the child. The loop goes on, so that no
        // child is left running.
        hasFailed |= wait(&status) < 0 || status != 0;
    }
    std::vector<std::string> results;
    for (int game = 0; game < games && !hasFailed; game++)
        results.emplace_back(AsText(Files::Read(resultOf(game)).value()));
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
    // Comes after the removal of the folder, so that a failure cleans up as well.
    Require(!hasFailed, "One of the processes has failed");
    return results;
}

void Workers::Step() {
    Threads::WaitUntilIdle(); // so that the speed of other threads doesn't change the result
    App::Step(frame);
}
