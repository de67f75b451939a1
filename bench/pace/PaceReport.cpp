/*
 * Condenses the attempts of all players into two kinds of tables. Print splits each player's list
 * by chapter, so that a chapter holds one list per player who reached it; PrintEvents pools the
 * runs of all players by event and chapter. The helpers take first, last or middle elements
 * without a check. That works because the maps create a list only when there is an attempt to put
 * into it, and because attempts keep the order in which they came.
 */
#include "bench/pace/PaceReport.h"
#include "data/CBattleIncome.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "platform/text/Format.h"
#include <algorithm>
#include <cstdio>
#include <map>
#include <span>

namespace {
using Attempts = std::vector<SAttempt>; // of one player, in one chapter or in all

// Only the last attempt decides, so the list must be in order and not empty.
bool IsCleared(const Attempts& attempts) { return attempts.back().isWon; }

// Sorts its own copy. With an even count it takes the upper of the two middle values, 6 for 2, 4,
// 6, 8, so it also works for pairs, which have no average.
template <class T> T Median(std::vector<T> values) {
    std::ranges::sort(values);
    return values[values.size() / 2];
}

// First attempts on days 3, 5 and 9 give day 5. `value` selects which member of the attempt is
// compared.
template <class T> T MedianOfFirst(const std::vector<Attempts>& players, T SAttempt::*value) {
    std::vector<T> values;
    for (const Attempts& attempts : players)
        values.push_back(attempts.front().*value);
    return Median(values);
}

// Players who haven't cleared the chapter count as the slowest.
std::string DescribeAttempts(const std::vector<Attempts>& players) {
    // The flag comes first in the pair, so any uncleared count sorts after all cleared ones.
    // Counts of 3 and 9 with an uncleared 2 sort as 3, 9, 2+ and print "9 (3 to 2+)".
    std::vector<std::pair<bool, size_t>> counts;
    for (const Attempts& attempts : players)
        counts.emplace_back(!IsCleared(attempts), attempts.size());
    const auto describe = [](std::pair<bool, size_t> count) {
        return Format("{0}{1}", count.second, count.first ? "+" : "");
    };
    return Format("{0} ({1} to {2})", describe(Median(counts)), describe(std::ranges::min(counts)),
                  describe(std::ranges::max(counts)));
}

// Of these runs, the share that cleared at least as many rooms.
int RoomsOf(float share, const Attempts& attempts) {
    // The rooms are sorted from most to fewest, and the index is rounded down. For 10, 8, 7, 3, 1
    // and a share of 0.9, it is 3.6, thus 3, and the result is 3 rooms.
    std::vector<int> rooms;
    for (const SAttempt& attempt : attempts)
        rooms.push_back(attempt.rooms);
    std::ranges::sort(rooms, std::greater());
    return rooms[static_cast<size_t>(share * static_cast<float>(rooms.size() - 1))];
}

// Each attempt is measured against the room count of its own chapter, because the list may mix
// chapters.
float AverageTrophies(const Attempts& attempts) {
    int sum = 0;
    for (const SAttempt& attempt : attempts) {
        const auto& chapter = *CConfigGameValues::chapters()[static_cast<EChapterId>(attempt.chapter)];
        sum += CBattleIncome::GetTrophies(attempt.event, attempt.rooms, chapter[attempt.event]->roomsCount);
    }
    return static_cast<float>(sum) / static_cast<float>(attempts.size());
}

std::string DescribeEnds(const std::vector<Attempts>& players) {
    constexpr size_t most = 6;
    // `rooms` counts cleared rooms, so a run lost after 4 of them ended in round 5. Won runs are
    // left out.
    std::map<std::pair<int, std::string>, int> ends; // by round and fight
    for (const Attempts& attempts : players)
        for (const SAttempt& attempt : attempts)
            if (!attempt.isWon)
                ends[{attempt.rooms + 1, attempt.end}]++;
    std::vector<std::pair<std::pair<int, std::string>, int>> sorted(ends.begin(), ends.end());
    // A map can't be ordered by its counts, hence the copy. The stable sort keeps equal counts in
    // the map's order, by round and then by name.
    std::ranges::stable_sort(sorted, std::greater(), [](const auto& end) { return end.second; });
    std::string text;
    for (const auto& [end, count] : std::span(sorted).first(std::min(sorted.size(), most)))
        text += Format("{0}{1} {2}: {3}", text.empty() ? "" : ", ", end.first, end.second, count);
    return text;
}

// The three room columns rise from left to right, since fewer rooms are reached by 90 % of the
// runs than by 10 %.
void PrintEvent(const std::string& chapter, const Attempts& attempts) {
    std::vector<float> gear;
    for (const SAttempt& attempt : attempts)
        gear.push_back(attempt.gear);
    const auto won = static_cast<float>(std::ranges::count_if(attempts, &SAttempt::isWon));
    std::printf("%7s %4zu %4.0f %% %4.0f %% %5d %3d %3d %8.1f  %s\n", chapter.c_str(), attempts.size(),
                100 * Median(gear), 100 * won / static_cast<float>(attempts.size()), RoomsOf(0.9f, attempts),
                RoomsOf(0.5f, attempts), RoomsOf(0.1f, attempts), AverageTrophies(attempts),
                DescribeEnds({attempts}).c_str());
}
} // namespace

void PaceReport::Print(const std::vector<Attempts>& players) {
    std::map<int, std::vector<Attempts>> chapters;
    for (const Attempts& life : players) {
        // Grouping by player first keeps each player's attempts in a list of their own. In a
        // common list, the first attempt and the final result of each player would be lost.
        std::map<int, Attempts> own;
        for (const SAttempt& attempt : life)
            own[attempt.chapter].push_back(attempt);
        for (auto& [chapter, attempts] : own)
            chapters[chapter].push_back(std::move(attempts));
    }
    std::puts("\nchapter  day  gear  cleared   attempts        runs ended in round");
    // The cleared column is out of all players, not just those who got this far: if 6 of 8 reach a
    // chapter and 5 clear it, it shows "5 of 8".
    for (const auto& [chapter, reached] : chapters)
        std::printf("%7d %4d %4.0f %%  %2d of %-2zu  %-15s %s\n", chapter, MedianOfFirst(reached, &SAttempt::day),
                    100 * MedianOfFirst(reached, &SAttempt::gear),
                    static_cast<int>(std::ranges::count_if(reached, IsCleared)), players.size(),
                    DescribeAttempts(reached).c_str(), DescribeEnds(reached).c_str());
    std::puts(R"(
day, gear  at the first attempt: median of the players who reached the chapter; share of the gear that it recommends
attempts   until the chapter is cleared: median and range; 9+ is not cleared after 9 attempts)");
}

void PaceReport::PrintEvents(const std::vector<Attempts>& players) {
    // Each attempt is stored twice, under its chapter and under 0. The map is sorted, so the row
    // for all comes first; this needs real chapters to have numbers above 0.
    std::map<EArenaEvent, std::map<int, Attempts>> events; // by chapter; 0: all
    for (const Attempts& life : players)
        for (const SAttempt& attempt : life)
            for (int chapter : {0, attempt.chapter})
                events[attempt.event][chapter].push_back(attempt);
    for (const auto& [event, chapters] : events) {
        std::printf("\n%s\nchapter runs   gear    won  rooms cleared trophies  runs ended in round\n",
                    EnumName(event).c_str());
        for (const auto& [chapter, attempts] : chapters)
            PrintEvent(chapter == 0 ? "all" : ToText(chapter), attempts);
    }
    std::puts(R"(
gear            median; share of the gear that the chapter recommends
rooms cleared   at least, by 90 %, 50 % and 10 % of the runs
trophies        average)");
}
