// Measures what fights cost. `build/release/bench/fights 4` lets a bot play every fight of chapter 4 in each of its
// rooms, and compares the rooms and fights with their neighbours. Names of rooms after the chapter limit this to them
// and to the rooms of the same rounds.
#include "bench/fights/FightPlayer.h"
#include "bench/fights/FightReport.h"
#include "data/CResources.h"
#include "data/ids/EChapterId.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/storage/Files.h"
#include "platform/text/Format.h"
#include <cstdio>
#include <filesystem>
#include <sched.h>
#include <sstream>
#include <sys/wait.h>
#include <unistd.h>

namespace {
constexpr uint8_t heroes = 48; // they differ in their abilities

int CoreCount() { // that this process may use
    cpu_set_t cores;
    return sched_getaffinity(0, sizeof cores, &cores) == 0 ? CPU_COUNT(&cores) : 1;
}

// A single write, so that lines of several processes don't mix.
void WriteLine(const SPlayedFight& fight, int file) {
    const std::string line = Format("{0} {1} {2} {3:0.000} {4:0.0} {5:0.0}\n", fight.room, fight.name, fight.round,
                                    fight.lost, fight.seconds, fight.steps);
    Require(write(file, line.data(), line.size()) > 0, "The result of a fight can't be written");
}

std::vector<SPlayedFight> ReadLines(int file) {
    std::string text;
    char part[4096];
    for (ssize_t size = 0; (size = read(file, part, sizeof part)) > 0;)
        text.append(part, static_cast<size_t>(size));
    std::vector<SPlayedFight> fights;
    std::istringstream words(text);
    SPlayedFight fight;
    while (words >> fight.room >> fight.name >> fight.round >> fight.lost >> fight.seconds >> fight.steps)
        fights.push_back(fight);
    return fights;
}

// Plays the heroes whose numbers it reads from a queue.
void Work(const FightPlayer& player, const std::string& folder, int queue, int results) {
    Files::SetPackageFolder(Files::PackageFolder() + "/..");
    Files::SetDataFolder(folder);
    Log::ShowErrorsOnly();
    Time::Freeze(Time::UtcNow()); // or enemies would act less often on a busy machine
    CResources::ForceInit();
    for (uint8_t hero = 0; read(queue, &hero, 1) == 1;)
        player.PlayHero(hero, heroes, [&](const SPlayedFight& fight) { WriteLine(fight, results); });
}

// Uses one process for each core.
std::vector<SPlayedFight> PlayAll(const FightPlayer& player) {
    const std::string folder = std::filesystem::temp_directory_path() / Format("fights-{0}", getpid());
    int queue[2], results[2];
    Require(pipe(queue) == 0 && pipe(results) == 0, "No pipe to other processes");
    for (uint8_t hero = 0; hero < heroes; hero++)
        Require(write(queue[1], &hero, 1) == 1, "The queue of heroes is full");
    close(queue[1]);
    const int processes = CoreCount();
    for (int i = 0; i < processes; i++)
        if (fork() == 0) {
            Work(player, Format("{0}/{1}", folder, i), queue[0], results[1]);
            _exit(0);
        }
    close(results[1]);
    std::vector<SPlayedFight> fights = ReadLines(results[0]);
    bool hasFailed = false;
    for (int status = 0; wait(&status) > 0;)
        hasFailed |= status != 0;
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
    Require(!hasFailed, "One of the processes has failed");
    return fights;
}
} // namespace

int main(int count, char** words) {
    const int chapter = count > 1 ? ParseInt(words[1]).value_or(0) : 0;
    if (chapter < 1 || chapter > 12) {
        std::fputs("Usage: fights CHAPTER [ROOM...]   For example: fights 4 Canals Weir\n", stderr);
        return 1;
    }
    const std::vector<std::string> rooms(words + 2, words + count);
    const std::vector<SPlayedFight> played = PlayAll(FightPlayer(static_cast<EChapterId>(chapter), rooms));
    for (const std::string& room : rooms)
        if (std::ranges::find(played, room, &SPlayedFight::room) == played.end()) {
            std::fprintf(stderr, "Chapter %d has no fights in a room %s\n", chapter, room.c_str());
            return 1;
        }
    if (played.empty())
        return 1;
    FightReport::Print(played, rooms);
}
