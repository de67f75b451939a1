/*
 * Turns the rooms of a level into a list of fights to play. Both selections collect fights through
 * VisitFights, repeat them over their rounds and finish with SortByRound. An SFight only points to
 * its room, so the lists can't be used after the level is gone.
 */
#include "bench/fights/FightList.h"
#include "ai/CEnemySpawn.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/Flags.h"
#include "data/records/CConfigAi.h"
#include "platform/text/Text.h"
#include "tests/content/rooms/FightName.h"
#include <algorithm>
#include <map>
#include <random>
#include <set>

std::string SFight::Name() const {
    const auto& fight = room->Spawns()[static_cast<size_t>(index)];
    std::map<EAiId, int> bosses;
    for (const auto& spawn : fight.spawns)
        if (CResources::GetEnemyConfig(spawn->enemyId)->isBoss)
            bosses[spawn->enemyId]++;
    std::string name;
    // Two of one boss and one of another become "2xA+B". The map keeps them in the order of their
    // ids, so the same group has the same name in each room.
    for (const auto& [boss, count] : bosses)
        name += (name.empty() ? "" : "+") + (count > 1 ? ToText(count) + "x" : "") + EnumName(boss);
    return name.empty() ? FightName(*room, index) : name;
}

// Visits the fights of all rooms, for normal runs.
template <class F> static void VisitFights(const CLevelController& level, F visit) {
    for (const auto& any : level.Rooms()) {
        auto* room = dynamic_cast<const CRoomControllerFight*>(any.Get());
        // `room` is null for rooms of other kinds, which ends the loop before it is used.
        for (int i = 0; room && !room->IsTestRoom() && i < room->SpawnsCount(); i++)
            if (const auto& fight = room->Spawns()[static_cast<size_t>(i)];
                Has(fight.arenaEvent, EArenaEvent::Standard))
                visit(*room, i, fight.roundsRange);
    }
}

static void SortByRound(std::vector<SFight>& fights) {
    // A new engine starts with the same seed each time, so each hero who builds this list gets the
    // same order and can pick his share by index. The sort after it must be stable to keep the
    // shuffled order within a round.
    std::ranges::shuffle(fights, std::minstd_rand()); // or a hero might get the same room in each round
    std::ranges::stable_sort(fights, {}, &SFight::round);
}

// Keeps whole rounds, not just the rooms asked for: the other fights of these rounds are needed
// for comparison.
static void KeepRoundsOfRooms(std::vector<SFight>& fights, const std::vector<std::string>& rooms) {
    std::set<int> rounds;
    for (const SFight& fight : fights)
        if (Contains(rooms, fight.room->RoomId()))
            rounds.insert(fight.round);
    std::erase_if(fights, [&](const SFight& fight) { return !rounds.contains(fight.round); });
}

std::vector<SFight> FightList::WithoutBosses(const CLevelController& level, const std::vector<std::string>& rooms) {
    const int repetitions = rooms.empty() ? 6 : 12;
    std::vector<SFight> fights;
    VisitFights(level, [&](const CRoomControllerFight& room, int index, RangedInt rounds) {
        // Spreads the repetitions over the range: rounds 3 to 6 played six times give 3, 4, 5, 6,
        // 3, 4.
        for (int time = 0; time < repetitions && room.RoomType() != ERoomType::Boss; time++)
            fights.push_back({&room, index, rounds.MinValue + time % (rounds.MaxValue - rounds.MinValue + 1)});
    });
    if (!rooms.empty())
        KeepRoundsOfRooms(fights, rooms);
    SortByRound(fights);
    return fights;
}

std::vector<SFight> FightList::OnlyBosses(const CLevelController& level, const std::vector<std::string>& only) {
    constexpr size_t repetitions = 24;
    const int lastRound = level.GameMode().roomsCount;
    std::map<std::string, std::vector<SFight>> bosses;
    VisitFights(level, [&](const CRoomControllerFight& room, int index, RangedInt rounds) {
        // With a last round of 50, a fight for rounds 10 to 50 is kept for round 10 but not for
        // 50; one that starts at 50 is kept.
        for (int round : level.GameMode().bossRooms) {
            // Bosses of earlier rounds are all defeated before the last one.
            const bool isLeft = rounds.Contains(round) && (round < lastRound || rounds.MinValue == lastRound);
            if (const SFight fight{&room, index, round}; room.RoomType() == ERoomType::Boss && isLeft)
                bosses[fight.Name()].push_back(fight);
        }
    });
    std::vector<SFight> fights;
    // Takes turns among the places where a boss appears. With 5 of them and 24 repetitions, the
    // first four are played five times and the last one four times. `possible` has at least one
    // entry, because a key is only created when a fight is added.
    for (const auto& [boss, possible] : bosses)
        for (size_t time = 0; time < repetitions; time++)
            if (only.empty() || Contains(only, boss))
                fights.push_back(possible[time % possible.size()]);
    SortByRound(fights);
    return fights;
}
