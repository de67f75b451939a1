#include "bench/fights/FightReport.h"
#include "platform/text/Text.h"
#include <algorithm>
#include <cstdio>
#include <map>

namespace {
using Fights = std::vector<SPlayedFight>;
constexpr float smallestStep = 2; // a hit may push him that far

float Average(const Fights& fights, float SPlayedFight::*value) {
    float sum = 0;
    for (const SPlayedFight& fight : fights)
        sum += fight.*value;
    return sum / static_cast<float>(fights.size());
}

float ShareWithoutStep(const Fights& fights) {
    const auto still = std::ranges::count_if(fights, [](auto& fight) { return fight.steps < smallestStep; });
    return static_cast<float>(still) / static_cast<float>(fights.size());
}

// Average loss in the fights of other rooms, or in other fights, around the same rounds.
float LostByNeighbours(const Fights& fights, const Fights& all, std::string SPlayedFight::*name) {
    constexpr int distance = 1; // in rounds
    std::map<int, int> near;    // how many of the fights are close to each round
    for (const SPlayedFight& fight : fights)
        for (int round = fight.round - distance; round <= fight.round + distance; round++)
            near[round]++;
    float lost = 0, count = 0;
    for (const SPlayedFight& other : all)
        if (auto found = near.find(other.round); found != near.end() && other.*name != fights.front().*name) {
            lost += other.lost * static_cast<float>(found->second);
            count += static_cast<float>(found->second);
        }
    return count > 0 ? lost / count : Average(fights, &SPlayedFight::lost);
}

std::string Marks(float lost, float usual, float withoutStep) {
    constexpr float factor = 2, smallestDifference = 0.03f, mostWithoutStep = 1 / 6.0f;
    std::string marks;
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
    std::map<std::string, Fights> groups;
    for (const SPlayedFight& fight : shown)
        groups[fight.*name].push_back(fight);
    std::vector<Fights> lines;
    for (auto& [key, fights] : groups) {
        std::ranges::sort(fights, {}, &SPlayedFight::round);
        lines.push_back(std::move(fights));
    }
    std::ranges::stable_sort(lines, {}, [](const Fights& fights) { return fights.front().round; });
    std::printf("\n%-24s rounds  played  health lost  neighbours  seconds  steps  without a step\n", title);
    for (const Fights& fights : lines) {
        const std::string rounds = ToText(fights.front().round) + "-" + ToText(fights.back().round);
        const float lost = Average(fights, &SPlayedFight::lost), usual = LostByNeighbours(fights, all, name);
        const float withoutStep = ShareWithoutStep(fights);
        std::printf("%-24s %6s %7zu %10.1f %% %9.1f %% %8.0f %6.0f %13.0f %%%s\n", (fights.front().*name).c_str(),
                    rounds.c_str(), fights.size(), lost * 100, usual * 100, Average(fights, &SPlayedFight::seconds),
                    Average(fights, &SPlayedFight::steps), withoutStep * 100, Marks(lost, usual, withoutStep).c_str());
    }
}

// A chapter should become harder.
void PrintThirds(const Fights& all) {
    const int last = std::ranges::max(all, {}, &SPlayedFight::round).round;
    std::puts("");
    for (int third = 0; third < 3; third++) {
        Fights fights;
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
} // namespace

void FightReport::Print(const Fights& played, const std::vector<std::string>& rooms) {
    Fights shown;
    for (const SPlayedFight& fight : played)
        if (rooms.empty() || std::ranges::find(rooms, fight.room) != rooms.end())
            shown.push_back(fight);
    PrintTable("fight", shown, played, &SPlayedFight::name);
    PrintTable("room", played, played, &SPlayedFight::room);
    if (rooms.empty())
        PrintThirds(played);
    std::puts(R"(
Health lost is the average per fight; neighbours are other rooms or fights around the same rounds.
HARD, EASY  costs more than twice or less than half as much as its neighbours
NO STEP     more than a sixth of the fights were won without a step)");
}
