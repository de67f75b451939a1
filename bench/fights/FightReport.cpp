/*
 * Condenses played fights into tables on the standard output and marks the rows that stand out.
 * GroupBy splits the fights by room or by name, Average and Share reduce each group to numbers,
 * and Marks or BossMarks compare these with limits. The key is passed as a pointer to a member, so
 * the same code serves rooms and names. Losses and shares are fractions until they are printed,
 * where they become percentages.
 */
#include "bench/fights/FightReport.h"
#include "platform/text/Text.h"
#include <algorithm>
#include <cstdio>
#include <iterator>
#include <map>
#include <utility>

namespace {
using Fights = std::vector<SPlayedFight>;
constexpr float smallestStep = 2; // a hit may push him that far

// Divides by the number of fights, so there must be at least one. Groups made by GroupBy are never
// empty.
float Average(const Fights& fights, float SPlayedFight::*value) {
    float sum = 0;
    for (const SPlayedFight& fight : fights)
        sum += fight.*value;
    return sum / static_cast<float>(fights.size());
}

// `isCounted` can be a lambda or a pointer to a member function such as &SPlayedFight::IsWon,
// since count_if accepts both.
template <class F> float Share(const Fights& fights, F isCounted) {
    return static_cast<float>(std::ranges::count_if(fights, isCounted)) / static_cast<float>(fights.size());
}
float ShareWithoutStep(const Fights& fights) {
    return Share(fights, [](const SPlayedFight& fight) { return fight.steps < smallestStep; });
}
float ShareWon(const Fights& fights) { return Share(fights, &SPlayedFight::IsWon); }

// The fights of each room or name, sorted by round.
std::vector<Fights> GroupBy(std::string SPlayedFight::*name, const Fights& all) {
    std::map<std::string, Fights> groups;
    for (const SPlayedFight& fight : all)
        groups[fight.*name].push_back(fight);
    std::vector<Fights> sorted;
    // Each group is sorted first, because Rounds and the sort below take its front as the earliest
    // round. Groups that start in the same round stay in the alphabetical order of the map, as the
    // second sort is stable.
    for (auto& [key, fights] : groups) {
        std::ranges::sort(fights, {}, &SPlayedFight::round);
        sorted.push_back(std::move(fights));
    }
    std::ranges::stable_sort(sorted, {}, [](const Fights& fights) { return fights.front().round; });
    return sorted;
}

std::string Rounds(const Fights& sorted) { return ToText(sorted.front().round) + "-" + ToText(sorted.back().round); }

// Average loss in the fights of other rooms, or in other fights, around the same rounds.
float LostByNeighbours(const Fights& fights, const Fights& all, std::string SPlayedFight::*name) {
    constexpr int distance = 1; // in rounds
    // Fights in rounds 5 and 6 give 4: 1, 5: 2, 6: 2, 7: 1.
    std::map<int, int> near;    // how many of the fights are close to each round
    for (const SPlayedFight& fight : fights)
        for (int round = fight.round - distance; round <= fight.round + distance; round++)
            near[round]++;
    float lost = 0, count = 0;
    for (const SPlayedFight& other : all)
        if (auto found = near.find(other.round); found != near.end() && other.*name != fights.front().*name) {
            // Weighted by that number, so rounds in which this group was played more often count
            // more. In the example, a neighbour in round 5 counts twice and one in round 4 once.
            lost += other.lost * static_cast<float>(found->second);
            count += static_cast<float>(found->second);
        }
    // Without neighbours the group is compared with itself, which gives neither HARD nor EASY.
    return count > 0 ? lost / count : Average(fights, &SPlayedFight::lost);
}

std::string Marks(float lost, float usual, float withoutStep) {
    constexpr float factor = 2, smallestDifference = 0.03f, mostWithoutStep = 1 / 6.0f;
    std::string marks;
    // Both the difference and the ratio must be large. A loss of 0.1 against 0.04 is HARD; 0.03
    // against 0.01 is three times as much, but differs by only 0.02 and gets no mark.
    if (std::abs(lost - usual) > smallestDifference && lost > usual * factor)
        marks += "  HARD";
    if (std::abs(lost - usual) > smallestDifference && lost < usual / factor)
        marks += "  EASY";
    if (withoutStep > mostWithoutStep)
        marks += "  NO STEP";
    return marks;
}

// One line for each room or fight, by round.
void PrintTable(const char* title, const Fights& shown, const Fights& all, std::string SPlayedFight::*name) {
    std::printf("\n%-24s rounds  played  health lost  neighbours  seconds  steps  without a step\n", title);
    for (const Fights& fights : GroupBy(name, shown)) {
        // The neighbours come from `all`, so a table limited to a few rooms is still compared with
        // the others.
        const float lost = Average(fights, &SPlayedFight::lost), usual = LostByNeighbours(fights, all, name);
        const float withoutStep = ShareWithoutStep(fights);
        std::printf("%-24s %6s %7zu %10.1f %% %9.1f %% %8.0f %6.0f %13.0f %%%s\n", (fights.front().*name).c_str(),
                    Rounds(fights).c_str(), fights.size(), lost * 100, usual * 100,
                    Average(fights, &SPlayedFight::seconds), Average(fights, &SPlayedFight::steps), withoutStep * 100,
                    Marks(lost, usual, withoutStep).c_str());
    }
}

// A chapter should become harder.
void PrintThirds(const Fights& all) {
    // Needs at least one fight. HasAll in Fights.cpp ends the program's work before the report if
    // nothing was played.
    const int last = std::ranges::max(all, {}, &SPlayedFight::round).round;
    std::puts("");
    for (int third = 0; third < 3; third++) {
        Fights fights;
        // With 50 rounds, 17 gives 16 * 3 / 50 = 0 and 18 gives 51 / 50 = 1, so the thirds are 1
        // to 17, 18 to 34 and 35 to 50. In very short chapters a third can be empty and is left
        // out.
        for (const SPlayedFight& fight : all)
            if ((fight.round - 1) * 3 / last == third)
                fights.push_back(fight);
        if (!fights.empty())
            std::printf("rounds %2d to %2d: %4.1f %% of the hero's health lost, %2.0f %% won without a step\n",
                        std::ranges::min(fights, {}, &SPlayedFight::round).round,
                        std::ranges::max(fights, {}, &SPlayedFight::round).round,
                        Average(fights, &SPlayedFight::lost) * 100, ShareWithoutStep(fights) * 100);
    }
}

// The last boss of a chapter may take several attempts and more time.
std::string BossMarks(const Fights& dodging, const Fights& standing, const Fights& allDodging) {
    constexpr float mostWonStanding = 0.25f, leastWon = 0.5f, leastWonLast = 0.2f, factor = 1.5f;
    // The group is sorted, so its front is the earliest round in which this boss was played.
    const bool isLast = dodging.front().round == std::ranges::max(allDodging, {}, &SPlayedFight::round).round;
    std::string marks;
    // Of 24 fights, 7 won standing still give STAND, but 6 don't. HARD needs fewer than 12 won by
    // dodging, or fewer than 5 for the last boss.
    if (ShareWon(standing) > mostWonStanding)
        marks += "  STAND";
    if (ShareWon(dodging) < (isLast ? leastWonLast : leastWon))
        marks += "  HARD";
    // The average includes this boss: if it is 40 seconds, he is LONG above 60.
    if (!isLast && Average(dodging, &SPlayedFight::seconds) > factor * Average(allDodging, &SPlayedFight::seconds))
        marks += "  LONG";
    return marks;
}
} // namespace

void FightReport::Print(const Fights& played, const std::vector<std::string>& rooms) {
    Fights shown;
    for (const SPlayedFight& fight : played)
        if (rooms.empty() || Contains(rooms, fight.room))
            shown.push_back(fight);
    PrintTable("fight", shown, played, &SPlayedFight::name);
    // Lists all rooms that were played, also those that were added because they share a round.
    PrintTable("room", played, played, &SPlayedFight::room);
    // With rooms, only their rounds were played, which says little about the course of a whole
    // chapter.
    if (rooms.empty())
        PrintThirds(played);
    std::puts(R"(
Health lost is the average per fight; neighbours are other rooms or fights around the same rounds.
HARD, EASY  costs more than twice or less than half as much as its neighbours
NO STEP     more than a sixth of the fights were won without a step)");
}

void FightReport::PrintBosses(const Fights& dodging, const Fights& standing) {
    std::printf("%-24s %-28s %s\n%-24s rounds  won  health lost  seconds   won  health lost  seconds\n", "",
                "        the hero dodges", "he stands still", "boss");
    const std::vector<Fights> dodged = GroupBy(&SPlayedFight::name, dodging);
    for (const Fights& fights : dodged) {
        // Both styles play the same list, so the fights of a boss can be matched by his name.
        Fights stood;
        std::ranges::copy_if(standing, std::back_inserter(stood),
                             [&](const SPlayedFight& fight) { return fight.name == fights.front().name; });
        std::printf("%-24s %6s", fights.front().name.c_str(), Rounds(fights).c_str());
        // Both pointers must have the same type for the list in braces, and `fights` is const
        // already.
        for (const Fights* played : {&fights, &std::as_const(stood)})
            std::printf(" %3.0f %% %9.0f %% %8.0f ", ShareWon(*played) * 100,
                        Average(*played, &SPlayedFight::lost) * 100, Average(*played, &SPlayedFight::seconds));
        std::printf("%s\n", BossMarks(fights, stood, dodging).c_str());
    }
    std::puts(R"(
A fight is won if it costs less than the hero's full health. He has the gear of players who reach the chapter.
STAND  more than a quarter of the fights are won standing still
HARD   less than half are won by dodging; less than a fifth against the last boss
LONG   takes much longer than other bosses of the chapter)");
}
