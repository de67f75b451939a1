/*
 * Plays a chapter many times with fixed seeds and turns what repeats too often into messages. Each
 * run goes through the rounds in order: a room is chosen for the round and then entered, which
 * draws one of its matching fights, if it has any. Both steps draw from one random sequence and
 * depend on what the run has already completed and fought, so their order affects the outcome. The
 * finished runs are tallied by layout and by round, and only what passes a limit is reported.
 */
#include "battle/rooms/builder/RoomVariety.h"
#include "battle/rooms/RoomChoice.h"
#include "data/CSubtractiveRandom.h"
#include "data/ids/Flags.h"
#include "platform/text/Format.h"
#include <algorithm>
#include <set>

namespace RoomVariety {
using ChapterCheck::Room;

// With 200 runs, a layout is reported from 11 runs on, since 10 / 200 is just the share that is
// still allowed.
constexpr int runs = 200;
constexpr float rare = 0.05f;                     // share of the runs in which it doesn't matter
constexpr size_t mostRooms = 2, roomsBetween = 8; // with the same layout

// One run from the first room to the last.
class CSimulatedRun {
public:
    // Plays the whole run, so the results are complete once it returns. It keeps a reference to
    // `rooms` and pointers into it, so that list must outlive the run and must not change
    // meanwhile.
    CSimulatedRun(const CConfigStaticChapterBase::CChapterData& chapter, const std::vector<Room>& rooms, int seed);

    // In the order of entering. An extra room is entered in the same round as its entrance, so
    // there can be more entries than rounds.
    std::vector<const Room*> entered;
    std::vector<int> sameEnemies; // rounds of fights with the same kinds of enemies as the fight before

private:
    const Room* Choose(ERoomType type, int round);
    void Enter(const Room* room, int round);

    const std::vector<Room>& rooms;
    CSubtractiveRandom random;
    // By index in `rooms`. Choose sets an entry, and clears it again when the rooms of a type run
    // out.
    std::vector<bool> isCompleted;
    std::set<EAiId> lastEnemies;
};

CSimulatedRun::CSimulatedRun(const CConfigStaticChapterBase::CChapterData& chapter, const std::vector<Room>& rooms,
                             int seed)
    : rooms(rooms), random(seed), isCompleted(rooms.size()) {
    for (int round = 1; round <= chapter[EArenaEvent::Standard]->roomsCount; round++) {
        const ERoomType type = chapter.GetRoomTypeAt(round, seed, chapter.id, EArenaEvent::Standard).roomType;
        Enter(Choose(type, round), round);
        if (type == ERoomType::ExtraEntrance) // chosen for the next round, but has the enemies of this one
            Enter(Choose(ERoomType::Extra, round + 1), round);
    }
}

// The first pass respects the completed rooms. If it finds nothing, the second frees those of this
// type and tries again from a new random start. If that fails too, the result is null, which Enter
// ignores.
const Room* CSimulatedRun::Choose(ERoomType type, int round) {
    for (bool isReset : {false, true}) {
        std::vector<RoomChoice::RoomState> states;
        for (size_t i = 0; i < rooms.size(); i++) {
            const Room& room = rooms[i];
            // Has to come before the state is stored, which takes the flag's value. The fight room
            // entered last stays completed: with A, B and C used up and C entered last, only A and
            // B become free.
            if (isReset && room.type == type && !(type == ERoomType::Fight && &room == entered.back()))
                isCompleted[i] = false;
            const bool suitsRound = !room.isFought || std::ranges::any_of(room.fights, [&](auto& fight) {
                return fight.Matches(round, EArenaEvent::Standard);
            });
            // One state for each room in the same order, because the index found among the states
            // is used for `rooms` and `isCompleted` too.
            states.push_back({room.type, room.arenaEvent, isCompleted[i], false, suitsRound, true});
        }
        const int start = random.Next(static_cast<int>(rooms.size()));
        if (int found = RoomChoice::Find(states, type, EArenaEvent::Standard, start); found >= 0) {
            isCompleted[static_cast<size_t>(found)] = true;
            return &rooms[static_cast<size_t>(found)];
        }
    }
    return nullptr;
}

void CSimulatedRun::Enter(const Room* room, int round) {
    if (!room)
        return;
    entered.push_back(room);
    std::vector<const ChapterCheck::Fight*> fights;
    for (auto& fight : room->fights)
        if (fight.Matches(round, EArenaEvent::Standard))
            fights.push_back(&fight);
    // Leaves lastEnemies as it is, so the fights before and after a room without a matching fight
    // still count as consecutive.
    if (fights.empty())
        return;
    // Only the kinds matter, not their numbers: three of one kind and one of another equal one and
    // five of the same two.
    std::set<EAiId> enemies;
    for (auto& [enemy, count] : fights[static_cast<size_t>(random.Next(static_cast<int>(fights.size())))]->crowd)
        enemies.insert(enemy);
    if (enemies == lastEnemies)
        sameEnemies.push_back(round);
    lastEnemies = std::move(enemies);
}

std::vector<std::string> FindProblems(const CConfigStaticChapterBase::CChapterData& chapter,
                                      const std::vector<Room>& rooms) {
    std::map<std::string, int> often, soon; // in how many runs, by the name of the room
    std::map<int, int> sameEnemies;         // by round
    int allSame = 0;
    for (int seed = 0; seed < runs; seed++) {
        const CSimulatedRun run(chapter, rooms, seed);
        std::map<size_t, std::vector<size_t>> shown; // by layout
        std::set<std::string> tooSoon;
        for (size_t i = 0; i < run.entered.size(); i++) {
            const Room& room = *run.entered[i];
            std::vector<size_t>& before = shown[room.plan];
            // Bosses may repeat, but they still take up an index and so add to the distance
            // between the rooms around them.
            if (room.type == ERoomType::Boss)
                continue;
            // `plan` is the index of the room that names the layout. After entry 3, the same
            // layout is too soon up to entry 11 and fine from entry 12.
            if (!before.empty() && i - before.back() <= roomsBetween)
                tooSoon.insert(rooms[room.plan].name);
            before.push_back(i);
        }
        for (auto& [plan, times] : shown)
            often[rooms[plan].name] += times.size() > mostRooms;
        for (auto& name : tooSoon)
            soon[name]++;
        for (int round : run.sameEnemies)
            sameEnemies[round]++;
        allSame += static_cast<int>(run.sameEnemies.size());
    }
    std::vector<std::string> problems;
    auto add = [&](const std::map<std::string, int>& found, std::string_view what) {
        for (auto& [name, count] : found)
            if (const float share = static_cast<float>(count) / runs; share > rare)
                problems.push_back(
                    Format("the layout of {0} appears {1} in {2:0} % of the runs", name, what, share * 100));
    };
    add(often, Format("more than {0} times", mostRooms));
    add(soon, Format("again within {0} rooms", roomsBetween));
    // Counts repeats, not runs: more than 100 in the 200 runs, so over 0.5 a run on average. Three
    // equal fights in a row are two repeats.
    if (allSame > runs / 2) {
        std::string rounds;
        // Lists a round from 5 repeats on, which is 2.5 %.
        for (auto& [round, count] : sameEnemies)
            if (count > runs / 50)
                rounds += Format(" {0} ({1:0} %)", round, 100.0f * static_cast<float>(count) / runs);
        problems.push_back(Format("the same kinds of enemies come twice in a row {0:0.0} times in a run; rounds:{1}",
                                  static_cast<float>(allSame) / runs, rounds));
    }
    return problems;
}
} // namespace RoomVariety
