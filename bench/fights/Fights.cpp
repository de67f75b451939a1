// Measures what fights cost. `build/release/bench/fights 4` lets a bot play every fight of chapter 4 in each of its
// rooms, and compares the rooms and fights with their neighbours. Names of rooms after the chapter limit this to them
// and to the rooms of the same rounds.
#include "bench/Workers.h"
#include "bench/fights/FightPlayer.h"
#include "bench/fights/FightReport.h"
#include "data/ids/EChapterId.h"
#include "platform/text/Format.h"
#include <cstdio>
#include <sstream>

namespace {
constexpr int heroes = 48; // they differ in their abilities

std::string ToLine(const SPlayedFight& fight) {
    return Format("{0} {1} {2} {3:0.000} {4:0.0} {5:0.0}\n", fight.room, fight.name, fight.round, fight.lost,
                  fight.seconds, fight.steps);
}

void ReadLines(const std::string& text, std::vector<SPlayedFight>& fights) {
    std::istringstream words(text);
    SPlayedFight fight;
    while (words >> fight.room >> fight.name >> fight.round >> fight.lost >> fight.seconds >> fight.steps)
        fights.push_back(fight);
}

std::vector<SPlayedFight> PlayAll(const FightPlayer& player) {
    const std::vector<std::string> results = Workers::Run(heroes, [&](int hero) {
        std::string lines;
        player.PlayHero(hero, heroes, [&](const SPlayedFight& fight) { lines += ToLine(fight); });
        return lines;
    });
    std::vector<SPlayedFight> fights;
    for (const std::string& lines : results)
        ReadLines(lines, fights);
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
