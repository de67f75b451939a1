// Checks that equipment keeps up with the chapters. Ten simulated players play for two months on the local server,
// three runs a day. Prints their progress, and how well they meet each chapter's requirement when they reach it and
// five days later. `pace 7` prints each day of player 7, `pace items` the value of each item.
#include "data/CResources.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include "tests/pace/CSimulatedPlayer.h"
#include "tests/pace/GearValues.h"
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <memory>

namespace {
constexpr int players = 10, days = 60, laterDays = 5;

// Keeps only sum and count. Without values the mean is 0, so a table row that nobody reached
// prints zeros instead of dividing by zero.
struct SMean {
    void Add(double value) { sum += value, count++; }
    double Get() const { return count == 0 ? 0 : sum / count; }
    double sum = 0;
    int count = 0;
};
struct SDay {
    SMean chapters, silver, share;
};
// The day on which players reach the chapter, their strength on that day, and their strength
// laterDays after it.
struct SChapter {
    SMean day, opening, later;
};
// Filled by Play and printed by main. ChapterAfterMonth leaves these totals alone, so its extra
// players don't distort them.
std::map<int, SDay> byDay;
std::map<EChapterId, SChapter> chapters;
int daysWithoutUpgrade = 0; // days on which no item could be upgraded

// A simulated player with a database of his own.
class CPlayer {
public:
    CPlayer(int seed, int runs)
        : folder(MakeFolder(seed)),
          simulated(std::make_unique<CSimulatedPlayer>((folder / "accounts.db").string(), seed, runs)) {}
    // The simulated player has to go before its folder, because its database lies in there. Left
    // to the members' own destruction, it would still exist while the folder is removed.
    ~CPlayer() {
        simulated.reset();
        std::filesystem::remove_all(folder);
    }
    CPlayer(const CPlayer&) = delete;
    CSimulatedPlayer& Simulated() { return *simulated; }

private:
    static std::filesystem::path MakeFolder(int seed) {
        // The name depends only on the seed, so leftovers of an interrupted run are found and
        // removed before a new player starts. Players with the same seed must not exist at the
        // same time.
        auto made = std::filesystem::temp_directory_path() / ("vandrel-pace-" + ToText(seed));
        std::filesystem::remove_all(made);
        std::filesystem::create_directories(made);
        return made;
    }

    // Must stay declared before the player: members are initialized in this order, and the
    // database path needs the finished folder.
    std::filesystem::path folder;
    std::unique_ptr<CSimulatedPlayer> simulated;
};

double ChapterAfterMonth(int runs) {
    // Hides the 60 days of the main simulation.
    constexpr int days = 30;
    SMean chapter;
    for (int seed = 1; seed <= players; seed++) {
        CPlayer player(seed, runs);
        for (int day = 1; day <= days; day++)
            player.Simulated().Spend();
        chapter.Add(static_cast<int>(player.Simulated().Chapter()));
    }
    return chapter.Get();
}

void Play(int seed, bool isPrinted) {
    CPlayer player(seed, 3);
    CSimulatedPlayer& simulated = player.Simulated();
    std::map<EChapterId, int> opened;
    for (int day = 1; day <= days; day++) {
        simulated.Spend();
        if (isPrinted)
            std::puts(simulated.Describe().c_str());
        // Counts days of all players together, so the full run can reach at most 10 * 60 = 600.
        daysWithoutUpgrade += simulated.Upgraded() == 0 ? 1 : 0;
        const EChapterId chapter = simulated.Chapter();
        byDay[day].chapters.Add(static_cast<int>(chapter));
        byDay[day].silver.Add(simulated.Own().actualSoftCurrency);
        byDay[day].share.Add(simulated.Share());
        // try_emplace stores the day only when the chapter is new and otherwise returns the day
        // stored earlier. A chapter reached on day 12 gets its opening value then and its later
        // value on day 17, if the player is still in it. Whoever moves on sooner, or arrives after
        // day 55, adds no later value.
        const auto [since, isNew] = opened.try_emplace(chapter, day);
        if (isNew) {
            chapters[chapter].day.Add(day);
            chapters[chapter].opening.Add(simulated.Share());
        } else if (day - since->second == laterDays) {
            chapters[chapter].later.Add(simulated.Share());
        }
    }
}
} // namespace

int main(int count, char** arguments) {
    Files::SetPackageFolder(Files::PackageFolder() + "/..");
    Log::ShowErrorsOnly();
    CResources::ForceInit();
    if (count > 1 && std::string_view(arguments[1]) == "items") {
        PrintGearValues();
        return 0;
    }
    // With a player's number, the tables below contain this one player only.
    if (count > 1)
        Play(std::atoi(arguments[1]), true);
    else
        for (int seed = 1; seed <= players; seed++)
            Play(seed, false);
    std::puts("\n    after day   chapter   strength   silver left");
    // Each of these days must lie within the simulated ones, since indexing the map with another
    // would add an empty row.
    for (int day : {1, 3, 7, 14, 21, 30, 45, 60})
        std::printf("%13d %9.1f %10.2f %13.0f\n", day, byDay[day].chapters.Get(), byDay[day].share.Get(),
                    byDay[day].silver.Get());
    std::printf("no possible upgrade on %d days\n", daysWithoutUpgrade);
    std::puts("\nchapter   opens on day   strength   five days later");
    // The last two numbers tell how many of the players who reached the chapter were still in it
    // five days later.
    for (const auto& [chapter, mean] : chapters)
        std::printf("%7d %14.1f %10.2f %17.2f (%d of %d)\n", static_cast<int>(chapter), mean.day.Get(),
                    mean.opening.Get(), mean.later.Get(), mean.later.count, mean.opening.count);
    // Simulates another 20 players for 30 days each, so it is left out when a single player is
    // examined.
    if (count == 1)
        std::printf("\nafter 30 days with two runs a day: chapter %.1f; with five: chapter %.1f\n",
                    ChapterAfterMonth(2), ChapterAfterMonth(5));
}
