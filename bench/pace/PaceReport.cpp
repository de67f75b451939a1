#include "bench/pace/PaceReport.h"
#include "platform/text/Format.h"
#include <algorithm>
#include <cstdio>
#include <map>
#include <span>

namespace {
using Attempts = std::vector<SAttempt>; // of one player, in one chapter or in all

bool IsCleared(const Attempts& attempts) { return attempts.back().isWon; }

template <class T> T Median(std::vector<T> values) {
    std::ranges::sort(values);
    return values[values.size() / 2];
}

template <class T> T MedianOfFirst(const std::vector<Attempts>& players, T SAttempt::*value) {
    std::vector<T> values;
    for (const Attempts& attempts : players)
        values.push_back(attempts.front().*value);
    return Median(values);
}

// Players who haven't cleared the chapter count as the slowest.
std::string DescribeAttempts(const std::vector<Attempts>& players) {
    std::vector<std::pair<bool, size_t>> counts;
    for (const Attempts& attempts : players)
        counts.emplace_back(!IsCleared(attempts), attempts.size());
    const auto describe = [](std::pair<bool, size_t> count) {
        return Format("{0}{1}", count.second, count.first ? "+" : "");
    };
    return Format("{0} ({1} to {2})", describe(Median(counts)), describe(std::ranges::min(counts)),
                  describe(std::ranges::max(counts)));
}

std::string DescribeEnds(const std::vector<Attempts>& players) {
    constexpr size_t most = 6;
    std::map<std::pair<int, std::string>, int> ends; // by round and fight
    for (const Attempts& attempts : players)
        for (const SAttempt& attempt : attempts)
            if (!attempt.isWon)
                ends[{attempt.rooms + 1, attempt.end}]++;
    std::vector<std::pair<std::pair<int, std::string>, int>> sorted(ends.begin(), ends.end());
    std::ranges::stable_sort(sorted, std::greater(), [](const auto& end) { return end.second; });
    std::string text;
    for (const auto& [end, count] : std::span(sorted).first(std::min(sorted.size(), most)))
        text += Format("{0}{1} {2}: {3}", text.empty() ? "" : ", ", end.first, end.second, count);
    return text;
}
} // namespace

void PaceReport::Print(const std::vector<Attempts>& players) {
    std::map<int, std::vector<Attempts>> chapters;
    for (const Attempts& life : players) {
        std::map<int, Attempts> own;
        for (const SAttempt& attempt : life)
            own[attempt.chapter].push_back(attempt);
        for (auto& [chapter, attempts] : own)
            chapters[chapter].push_back(std::move(attempts));
    }
    std::puts("\nchapter  day  gear  cleared   attempts        runs ended in round");
    for (const auto& [chapter, reached] : chapters)
        std::printf("%7d %4d %4.0f %%  %2d of %-2zu  %-15s %s\n", chapter, MedianOfFirst(reached, &SAttempt::day),
                    100 * MedianOfFirst(reached, &SAttempt::gear),
                    static_cast<int>(std::ranges::count_if(reached, IsCleared)), players.size(),
                    DescribeAttempts(reached).c_str(), DescribeEnds(reached).c_str());
    std::puts(R"(
day, gear  at the first attempt: median of the players who reached the chapter; share of the gear that it recommends
attempts   until the chapter is cleared: median and range; 9+ is not cleared after 9 attempts)");
}
