// Measures what fights cost. `build/release/bench/fights 4` lets a bot play every fight of chapter 4 in each of its
// rooms, and compares the rooms and fights with their neighbours. `fights 4 bosses` lets it play all bosses, dodging
// and standing still.
#include "bench/Workers.h"
#include "bench/fights/FightPlayer.h"
#include "bench/fights/FightReport.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "platform/text/Format.h"
#include <algorithm>
#include <cstdio>
#include <sstream>

namespace {
constexpr const char* usage = R"(fights CHAPTER [ROOM...]          play all fights, except those against bosses
fights CHAPTER bosses [BOSS...]   play the bosses, once dodging, once standing still

With rooms, only these and others of the same rounds are played, but more often. For example: fights 4 Canals Weir

  --reaction S   seconds between seeing and acting: 0.2 for good players, 0.45 for slow ones; default: usual players
)";

// Each game hands back its results as text, and ReadLines splits them at white space. The order of
// the fields must be the same in both, and a room or fight name with a space in it would shift all
// fields after it.
std::string ToLine(const SPlayedFight& fight) {
    return Format("{0} {1} {2} {3:0.000} {4:0.0} {5:0.0}\n", fight.room, fight.name, fight.round, fight.lost,
                  fight.seconds, fight.steps);
}

void ReadLines(const std::string& text, std::vector<SPlayedFight>& fights) {
    std::istringstream words(text);
    SPlayedFight fight;
    // Ends when no complete fight is left to read, so empty text adds nothing.
    while (words >> fight.room >> fight.name >> fight.round >> fight.lost >> fight.seconds >> fight.steps)
        fights.push_back(fight);
}

// One result for each player.
std::vector<std::vector<SPlayedFight>> Play(const std::vector<FightPlayer>& players, int heroes) {
    const int count = static_cast<int>(players.size());
    // The number of a game holds both the player and the hero: with two players, game 5 is hero 5
    // / 2 = 2 of player 5 % 2 = 1. Each player thus gets each hero from 0 to heroes - 1 once.
    const std::vector<std::string> results = Workers::Run(heroes * count, [&](int game) {
        std::string lines;
        players[static_cast<size_t>(game % count)].PlayHero(game / count, heroes,
                                                            [&](const SPlayedFight& fight) { lines += ToLine(fight); });
        return lines;
    });
    std::vector<std::vector<SPlayedFight>> fights(players.size());
    // Finds the player by the same rule as above, so the results must be in the order of the game
    // numbers.
    for (size_t game = 0; game < results.size(); game++)
        ReadLines(results[game], fights[game % players.size()]);
    return fights;
}

// Whether each of these rooms or bosses exists in the chapter.
bool HasAll(const std::vector<std::string>& names, const std::vector<SPlayedFight>& played,
            std::string SPlayedFight::*name) {
    // Checked against what was played, so a mistyped name only shows after the games have run. The
    // first one without a fight is reported. Without names, at least one fight must have been
    // played, because the averages of the report need it.
    for (const std::string& one : names)
        if (!Contains(played, one, name)) {
            std::fprintf(stderr, "This chapter has no fights for %s\n", one.c_str());
            return false;
        }
    return !played.empty();
}

bool PlayFights(EChapterId chapter, const std::vector<std::string>& rooms, float reaction) {
    constexpr int heroes = 48; // they differ in their abilities
    // The players keep a copy of this lambda, but it only refers to `rooms`. They must not be used
    // after this function returns.
    const auto list = [&](const CLevelController& level) { return FightList::WithoutBosses(level, rooms); };
    const std::vector<SPlayedFight> played = Play({FightPlayer(chapter, list, {.reaction = reaction})}, heroes).front();
    if (!HasAll(rooms, played, &SPlayedFight::room))
        return false;
    FightReport::Print(played, rooms);
    return true;
}

bool PlayBosses(EChapterId chapter, const std::vector<std::string>& bosses, float reaction) {
    // Half as many as in PlayFights, but each plays twice, once in each style, which makes 48
    // games again.
    constexpr int heroes = 24;
    const auto list = [&](const CLevelController& level) { return FightList::OnlyBosses(level, bosses); };
    const FightPlayer dodging(chapter, list, {.hasRequiredGear = false, .reaction = reaction});
    // Differs from `dodging` in one setting only. List, hero numbers and seeds are the same, so
    // the two results can be compared boss by boss.
    const FightPlayer standing(chapter, list, {.hasRequiredGear = false, .dodges = false, .reaction = reaction});
    const auto played = Play({dodging, standing}, heroes);
    if (!HasAll(bosses, played.front(), &SPlayedFight::name))
        return false;
    // In the order in which the players were passed to Play: dodging first, standing second.
    FightReport::PrintBosses(played.front(), played.back());
    return true;
}
} // namespace

int main(int count, char** words) {
    std::vector<std::string> names(words + 1, words + count);
    float reaction = CBot::usualReaction;
    // The option is taken out together with its value before the other words are read by position,
    // so it can stand anywhere.
    if (const auto option = std::ranges::find(names, "--reaction"); option != names.end()) {
        // A missing or unreadable number becomes 0, which the check below answers with the usage
        // text.
        reaction = option + 1 != names.end() ? ParseFloat(option[1]).value_or(0) : 0;
        names.erase(option, std::min(option + 2, names.end()));
    }
    // No words, or a first word that isn't a number, give 0 and so lead to the usage text as well.
    const int chapter = names.empty() ? 0 : ParseInt(names[0]).value_or(0);
    if (chapter < 1 || chapter > CConfigGameValues::chapters().GetMaxChapter()->chapterOrder || reaction <= 0) {
        std::fputs(usage, stderr);
        return 1;
    }
    // With the chapter gone, the first word is either "bosses" or the first room. What remains
    // after that are the names to select; none means all.
    names.erase(names.begin());
    const bool againstBosses = !names.empty() && names[0] == "bosses";
    if (againstBosses)
        names.erase(names.begin());
    const auto id = static_cast<EChapterId>(chapter);
    // The exit code is 0 only if a report was printed.
    return (againstBosses ? PlayBosses(id, names, reaction) : PlayFights(id, names, reaction)) ? 0 : 1;
}
