// Simulates players, to show what stops them and whether their equipment keeps up with the chapters.
#include "app/CBaseGame.h"
#include "bench/Workers.h"
#include "bench/pace/CSimulatedPlayer.h"
#include "bench/pace/GearValues.h"
#include "bench/pace/PaceReport.h"
#include "data/CResources.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/text/Format.h"
#include <cstdio>
#include <span>

namespace {
// The defaults named in this text are set in SPlayStyle, SOptions and Read, so they have to be
// changed together.
constexpr std::string_view usage =
    R"(pace [switches]         simulate players from their first day, without ads or purchases
pace arena [switches]   let them play each event of their arena league once a day
pace items              print the value of each item and champion

A bot plays each run with exactly the gear, skills and champion that the player has by then. With `arena`, it plays only
the events. The results of the runs in chapters, which pay for the gear, are estimated.

  --reaction S   seconds between seeing and acting: 0.2 for good players, 0.45 for slow ones; default: usual players
  --players N    number of players; default 8, in the arena 24
  --runs N       runs per day, as far as the energy lasts; default 5
  --days N       stop after this day; default 40
  --chapters N   stop when this chapter is cleared; default: the last one
  --log          also print each day of each player
)";

struct SOptions {
    SPlayStyle style;
    int players = 8;
    int days = 40;
    bool isLogged = false;
};

[[noreturn]] void ExitWithUsage(const std::string& why) {
    std::fprintf(stderr, "%s\n\n%s", why.c_str(), usage.data());
    std::exit(2);
}

// Both limits are allowed. The condition is a negated "within the range" so that NaN, which fails
// every comparison, is refused too.
template <class N> N NumberFor(std::string_view option, std::optional<N> number, N least, N most) {
    if (!number || !(*number >= least && *number <= most))
        ExitWithUsage(Format("{0} needs a number from {1} to {2}", option, least, most));
    return *number;
}

SOptions Read(std::span<char*> words) {
    SOptions options;
    // The word counts only in first place; later it is an unknown switch. The 24 players are set
    // before the switches are read, so `--players` can still replace them.
    if (!words.empty() && std::string_view(words.front()) == "arena") {
        options.style.isArena = true;
        options.players = 24;
        words = words.subspan(1);
    }
    for (size_t i = 0; i < words.size(); i++) {
        const std::string_view word = words[i];
        // Moves `i` on to the value, so that the loop doesn't take it for a switch. If no word
        // follows, the parser gets an empty text rather than a read past the end.
        const auto next = [&] { return i + 1 < words.size() ? words[++i] : ""; };
        const auto count = [&](int most) { return NumberFor(word, ParseInt(next()), 1, most); };
        if (word == "--reaction")
            options.style.reaction = NumberFor(word, ParseFloat(next()), 0.05f, 2.0f);
        else if (word == "--players")
            options.players = count(1000);
        else if (word == "--runs")
            options.style.runs = count(100);
        else if (word == "--days")
            options.days = count(1000);
        else if (word == "--chapters")
            options.style.chapters = count(SPlayStyle().chapters);
        else if (word == "--log")
            options.isLogged = true;
        else if (word == "--help" || word == "-h") {
            // Help that was asked for goes to the standard output with code 0; mistakes go to the
            // error output with code 2.
            std::fputs(usage.data(), stdout);
            std::exit(0);
        } else
            ExitWithUsage(Format("Unknown switch: {0}", word));
    }
    return options;
}

// Runs as one job of Workers::Run, which hands back text, so the attempts travel as JSON and main
// parses them again. The seed is number + 1: the same player number starts with the same seed each
// time.
std::string PlayLife(int number, const SOptions& options) {
    CBaseGame::Instance(); // creates an account of its own, which the player's must replace
    CSimulatedPlayer player(Files::DataFolder() + "/accounts.db", number + 1, options.style);
    for (int day = 1; day <= options.days && !player.HasFinished(); day++) {
        player.PlayDay();
        if (!options.isLogged)
            continue;
        std::printf("player %d, day %s\n", number + 1, player.DescribeDay().c_str());
        // Without this, the lines would wait in the buffer when the output goes to a file or pipe.
        std::fflush(stdout);
    }
    // In the arena, the attempts in chapters are only estimates, so the events are reported
    // instead.
    return Json::Write(options.style.isArena ? player.Events() : player.Attempts());
}

// No CBaseGame is created on this path, so the resources are loaded here, before PrintGearValues
// goes through the items.
void PrintItems() {
    Files::SetPackageFolder(Files::PackageFolder() + "/..");
    Log::ShowErrorsOnly();
    CResources::ForceInit();
    PrintGearValues();
}
} // namespace

int main(int count, char** words) {
    // `items` takes no switches. With further words it reaches Read, which rejects it as unknown.
    if (count == 2 && std::string_view(words[1]) == "items") {
        PrintItems();
        return 0;
    }
    const SOptions options = Read({words + 1, words + count});
    std::vector<std::vector<SAttempt>> players;
    for (const std::string& attempts :
         Workers::Run(options.players, [&](int number) { return PlayLife(number, options); }))
        players.push_back(Json::Read<std::vector<SAttempt>>(attempts).value());
    options.style.isArena ? PaceReport::PrintEvents(players) : PaceReport::Print(players);
}
