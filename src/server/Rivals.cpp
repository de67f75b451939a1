/*
 * Computes the arena's rivals from seeds whenever they are needed. TrophiesOf goes through the
 * season's attempts so far for each rival number; RankOf and BoardOf compare the player with the
 * results, and Rival adds a name, chapter and level for those on the board. EventsOf chooses a
 * day's events in the same seeded way and thereby determines the attempts. Changing the order of
 * seeds or random calls therefore changes the rivals, even in the middle of a season.
 */
#include "server/Rivals.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticChapter.h"
#include "data/CNameGenerator.h"
#include "server/RollIndex.h"
#include <algorithm>
#include <cmath>
#include <numeric>

namespace {
// The player takes one place himself: behind all 1200 rivals, his rank is 1201.
constexpr int rivals = Rivals::lowestRank - 1;
constexpr int64_t day = 86400;

// Deterministic pseudo-random numbers, seeded by a few values.
class CSeededRandom {
public:
    // Mixes in one value after another, so their order matters: TrophiesOf and Rival pass the same
    // three in different order and get unrelated sequences.
    template <class... N> explicit CSeededRandom(N... from) {
        ((state = Mix(state ^ static_cast<uint64_t>(from))), ...);
    }
    uint64_t Next() { return state = Mix(state); }
    // The number at an index. It doesn't depend on the previous one, so the CPU can compute several at once.
    uint64_t At(uint64_t index) const {
        uint64_t x = state + index * 0x9E3779B97F4A7C15;
        x = (x ^ x >> 32) * 0xD6E8FEB86659FD93;
        return x ^ x >> 32;
    }
    // The shift keeps 24 bits, which a float holds exactly, so the result can't be rounded up to
    // 1.
    float Share() { return static_cast<float>(Next() >> 40) * 0x1p-24f; } // 0 <= result < 1

private:
    static uint64_t Mix(uint64_t x) {
        x += 0x9E3779B97F4A7C15;
        x = (x ^ x >> 30) * 0xBF58476D1CE4E5B9;
        x = (x ^ x >> 27) * 0x94D049BB133111EB;
        return x ^ x >> 31;
    }
    uint64_t state = 0;
};

constexpr int fixedOne = 0x10000; // fixed-point 1; three such numbers fit into one random number

// An attempt in this season that has already begun.
struct SAttempt {
    int elapsed; // elapsed part of its day, fixed-point
    float trophies;
};
// Days are appended from the oldest to the current one, so an attempt keeps its index, and with it
// its random number, while time passes.
std::vector<SAttempt> AttemptsOf(EArenaLeague league, int64_t seasonEnd, int64_t now) {
    std::vector<SAttempt> attempts;
    for (int64_t begin = seasonEnd - 7 * day; begin < std::min(now, seasonEnd); begin += day)
        for (EArenaEvent id : Rivals::EventsOf(league, begin + day)) {
            const auto& event = CConfigGameValues::arena().GetEvent(id);
            // 65536 for a day that is over; 16384 when 6 hours of it have passed.
            const auto elapsed = static_cast<int>(std::min(now - begin, day) * fixedOne / day);
            attempts.insert(attempts.end(), static_cast<size_t>(event.maxEventsPerDay),
                            {elapsed, static_cast<float>(event.trophyReward)});
        }
    return attempts;
}

// Computes 50,000 attempts in 0.1 ms: no iteration depends on another, and there are no branches.
std::vector<int> TrophiesOf(EArenaLeague league, int64_t seasonEnd, int64_t now) {
    const std::vector<SAttempt> attempts = AttemptsOf(league, seasonEnd, now);
    std::vector<int> all;
    all.reserve(rivals);
    for (int number = 0; number < rivals; number++) {
        CSeededRandom random(league, seasonEnd, number);
        const float activity = random.Share();
        // The power of 1.5 makes inactive rivals more frequent: an activity of 0.25 gives 0.125,
        // so this rival plays about one attempt in eight.
        const int chance = static_cast<int>(activity * std::sqrt(activity) * fixedOne);
        // With a skill of 0.8, the cleared part ranges from 0.48 to almost 1.04 and is capped at 1
        // below.
        const float skill = 0.5f + 0.5f * random.Share(), worst = 0.6f * skill, more = 0.7f * skill / fixedOne;
        int trophies = 0;
        uint64_t index = 0;
        for (const SAttempt& attempt : attempts) {
            const uint64_t luck = random.At(index++);
            auto share = [luck](int from) { return static_cast<int>(luck >> from & (fixedOne - 1)); };
            const float cleared = std::min(worst + more * static_cast<float>(share(32)), 1.0f);
            const int won = static_cast<int>(attempt.trophies * cleared);
            // A true comparison becomes -1, with all bits set, and keeps `won`; a false one clears
            // it. The first decides whether the rival plays this attempt, the second whether its
            // time of day has come: a share of 20000 counts as soon as `elapsed` is greater.
            trophies += won & -static_cast<int>(share(0) < chance) & -static_cast<int>(share(16) < attempt.elapsed);
        }
        all.push_back(trophies);
    }
    return all;
}

CTransportLeaderboardPlayer Rival(EArenaLeague league, int64_t seasonEnd, int64_t now, int number, int trophies) {
    CSeededRandom random(number, seasonEnd, league);
    const auto& leagues = CConfigGameValues::arena().GetAllActiveLeagues();
    const auto& chapters =
        std::ranges::find(leagues, league, &CConfigStaticArena::CLeaderboardLeague::leagueId)->chapters;
    CTransportLeaderboardPlayer rival;
    rival.name = CNameGenerator::GetName(static_cast<uint32_t>(random.Next()));
    rival.chapter = chapters[random.Next() % chapters.size()];
    // A chapter of order 3 and a roll of 5 give level 29.
    rival.level =
        8 * CConfigGameValues::chapters().GetChapterOrder(rival.chapter) + static_cast<int>(random.Next() % 16);
    rival.trophies = trophies;
    rival.avatarId = EAvatar::DefaultAvatar1;
    rival.avatarFrame = EAvatarFrame::DefaultFrame1;
    // Seeded with the hour, so that about one rival in eight is online and the selection changes
    // hourly, while the values above stay the same.
    rival.isOnline = CSeededRandom(number, now / 3600).Next() % 8 == 0;
    return rival;
}
} // namespace

// Events with dropAlways are all included, even if they exceed the count. The others fill the
// remaining places by weight, each at most once, until none is left. The league must be an active
// one.
std::vector<EArenaEvent> Rivals::EventsOf(EArenaLeague league, int64_t dayEnd) {
    const auto& table = CConfigGameValues::arena();
    const auto& leagues = table.GetAllActiveLeagues();
    const int count =
        std::ranges::find(leagues, league, &CConfigStaticArena::CLeaderboardLeague::leagueId)->numberGenerationEvents;
    std::vector<EArenaEvent> events, others;
    for (EArenaEvent id : table.leagueEvents.At(league))
        (table.GetEvent(id).dropAlways ? events : others).push_back(id);
    CSeededRandom random(dayEnd, league);
    while (static_cast<int>(events.size()) < count && !others.empty()) {
        std::vector<int> weights;
        for (EArenaEvent id : others)
            weights.push_back(table.GetEvent(id).probability);
        const auto next = others.begin() + static_cast<std::ptrdiff_t>(RollIndex(weights, [&](int sum) {
                              return static_cast<int>(random.Next() % static_cast<uint64_t>(sum));
                          }));
        events.push_back(*next);
        others.erase(next);
    }
    return events;
}

// With 300 trophies against rivals with 400, 300 and 200, the rank is 2.
static int RankAmong(const std::vector<int>& all, int64_t trophies) {
    return trophies > 0 ? 1 + static_cast<int>(std::ranges::count_if(all, [&](int one) { return one > trophies; })) : 0;
}

int Rivals::RankOf(EArenaLeague league, int64_t seasonEnd, int trophies, int64_t now) {
    // Checked here as well, to avoid computing all the rivals for a player without trophies.
    return trophies > 0 ? RankAmong(TrophiesOf(league, seasonEnd, now), trophies) : 0;
}

Rivals::SBoard Rivals::BoardOf(EArenaLeague league, int64_t seasonEnd, int64_t now,
                               const CTransportLeaderboardPlayer& player) {
    constexpr size_t shown = 100;
    const std::vector<int> trophies = TrophiesOf(league, seasonEnd, now);
    std::vector<size_t> best(trophies.size());
    std::iota(best.begin(), best.end(), size_t{0});
    // Equal trophies are ordered by number, which keeps the board stable between requests.
    std::partial_sort(best.begin(), best.begin() + shown, best.end(), [&](size_t a, size_t b) {
        return trophies[a] != trophies[b] ? trophies[a] > trophies[b] : a < b;
    });
    SBoard board{{}, RankAmong(trophies, player.trophies)};
    for (size_t i = 0; i < shown; i++)
        board.players.push_back(Rival(league, seasonEnd, now, static_cast<int>(best[i]), trophies[best[i]]));
    // Rank 1 is inserted at index 0, before rivals with equal trophies, as in RankAmong. The last
    // rival then drops out, so the size stays 100.
    if (board.rank > 0 && static_cast<size_t>(board.rank) <= shown) {
        board.players.insert(board.players.begin() + board.rank - 1, player);
        board.players.pop_back();
    }
    return board;
}
