#include "battle/rooms/builder/ChapterCheck.h"
#include "data/ids/EChapterId.h"
#include "data/ids/Flags.h"
#include "platform/text/Format.h"
#include <algorithm>
#include <set>

namespace ChapterCheck {
bool Fight::Matches(int round, EArenaEvent event) const {
    return rounds[0] <= round && round <= rounds[1] && Has(arenaEvent, event);
}

// The rounds with trap rooms depend on the run's seed, so check all seeds.
static std::set<ERoomType> TypesAt(const CConfigStaticChapterBase::CChapterData& chapter,
                                   const CConfigStaticChapterBase::CGameModeData& mode, int round) {
    if (chapter.id == EChapterId::Tutorial && round == 2)
        return {ERoomType::TutorialFirstFightRoom};
    ERoomType usual = ERoomType::Fight;
    std::set<ERoomType> types;
    for (int seed = 0; seed < (mode.hasTrapRooms ? 64 : 1); seed++)
        types.insert(usual = chapter.GetRoomTypeAt(round, seed, chapter.id, mode.arenaEvent).roomType);
    if (types.contains(ERoomType::ExtraEntrance))
        types.insert(ERoomType::Extra);
    return types;
}

bool CanAppear(const CConfigStaticChapterBase::CChapterData& chapter, ERoomType type, std::array<int, 2> rounds,
               EArenaEvent events) {
    const bool isExtra = type == ERoomType::Extra; // behind the blue door, and chosen for the next round
    for (const auto& [event, mode] : chapter.gameModes)
        for (int round = rounds[0] - isExtra; round <= rounds[1] && Has(events, event); round++)
            for (int seed = 0; round > 0 && round <= mode.roomsCount && seed < (mode.hasTrapRooms ? 64 : 1); seed++)
                if (chapter.GetRoomTypeAt(round, seed, chapter.id, mode.arenaEvent).roomType ==
                    (isExtra ? ERoomType::ExtraEntrance : type))
                    return true;
    return false;
}

// Whether the same enemies can come in two successive rooms.
static bool CanFollow(const Room& one, const Room& other, int round, int nextRound, EArenaEvent event) {
    return std::ranges::any_of(one.fights, [&](const Fight& fight) {
        return fight.Matches(round, event) && std::ranges::any_of(other.fights, [&](const Fight& next) {
                   return next.Matches(nextRound, event) && next.crowd == fight.crowd;
               });
    });
}

// The same enemies in the same layout twice in a row look like the same room.
static void CheckRepeatedFights(const CConfigStaticChapterBase::CChapterData& chapter,
                                const CConfigStaticChapterBase::CGameModeData& mode, const std::vector<Room>& rooms,
                                std::vector<std::string>& problems) {
    for (int round = 1; round < mode.roomsCount; round++)
        for (const Room& one : rooms)
            for (const Room& other : rooms)
                if (&one != &other && one.plan == other.plan &&
                    CanFollow(one, other, round, round + 1, mode.arenaEvent) &&
                    TypesAt(chapter, mode, round).contains(one.type) &&
                    TypesAt(chapter, mode, round + 1).contains(other.type))
                    problems.push_back(Format("{0}, round {1}: the same enemies in {2} as before in {3}",
                                              mode.arenaEvent, round + 1, other.name, one.name));
}

// The room behind the blue door belongs to the same round, but must have other enemies.
static void CheckBlueDoors(const CConfigStaticChapterBase::CChapterData& chapter,
                           const CConfigStaticChapterBase::CGameModeData& mode, const std::vector<Room>& rooms,
                           std::vector<std::string>& problems) {
    for (int round = 1; round <= mode.roomsCount; round++) {
        if (!TypesAt(chapter, mode, round).contains(ERoomType::ExtraEntrance))
            continue;
        for (const Room& one : rooms)
            for (const Room& other : rooms)
                if (one.type == ERoomType::ExtraEntrance && other.type == ERoomType::Extra &&
                    CanFollow(one, other, round, round, mode.arenaEvent))
                    problems.push_back(Format("{0}, round {1}: the same enemies in {2} as before its blue door in {3}",
                                              mode.arenaEvent, round, other.name, one.name));
    }
}

static bool Suits(const Room& room, ERoomType type, int round, EArenaEvent event) {
    return room.type == type && Has(room.arenaEvent, event) &&
           (!room.isFought ||
            std::ranges::any_of(room.fights, [&](const Fight& fight) { return fight.Matches(round, event); }));
}

// For each of these rooms: how often it is chosen first, divided by the average of the others. The search starts at a
// random index and goes up, so a room after a long gap is chosen more often.
static std::vector<float> Frequencies(const std::vector<size_t>& indices, size_t rooms) {
    std::vector<float> frequencies;
    size_t covered = 0;
    for (size_t index : indices) {
        const size_t next = index == indices.back() ? rooms : index + 1;
        const float own = static_cast<float>(next - covered), others = static_cast<float>(rooms) - own;
        frequencies.push_back(own * static_cast<float>(indices.size() - 1) / others);
        covered = next;
    }
    return frequencies;
}

static void CheckFrequencies(const CConfigStaticChapterBase::CChapterData& chapter,
                             const CConfigStaticChapterBase::CGameModeData& mode, const std::vector<Room>& rooms,
                             std::vector<std::string>& problems) {
    // Saved runs contain the positions of rooms, so a new room can only be added at the end. These limits leave space
    // for that. Among many rooms, nobody notices that one is chosen more often than the others.
    constexpr float mostAboveEqual = 0.3f, leastOfBosses = 0.3f;
    std::set<size_t> named;
    for (int round = 2; round <= mode.roomsCount; round++)
        for (ERoomType type : TypesAt(chapter, mode, round)) {
            std::vector<size_t> indices;
            for (size_t i = 0; i < rooms.size(); i++)
                if (Suits(rooms[i], type, round, mode.arenaEvent))
                    indices.push_back(i);
            if (indices.size() < 2)
                continue;
            const std::vector<float> frequencies = Frequencies(indices, rooms.size());
            const float others = static_cast<float>(indices.size() - 1), equalChance = 1 / (others + 1);
            const float least = type == ERoomType::Boss ? leastOfBosses : 0; // fights may be rare: there are many
            for (size_t i = 0; i < indices.size(); i++)
                if ((frequencies[i] / (frequencies[i] + others) > equalChance + mostAboveEqual ||
                     frequencies[i] < least) &&
                    named.insert(indices[i]).second)
                    problems.push_back(
                        Format("{0}, round {1}: {2} is chosen first {3:0.0} times as often as the others",
                               mode.arenaEvent, round, rooms[indices[i]].name, frequencies[i]));
        }
}

std::vector<std::string> FindProblems(const CConfigStaticChapterBase::CChapterData& chapter,
                                      const std::vector<Room>& rooms) {
    std::vector<std::string> problems;
    for (const auto& [event, mode] : chapter.gameModes) {
        CheckRepeatedFights(chapter, mode, rooms, problems);
        CheckBlueDoors(chapter, mode, rooms, problems);
        CheckFrequencies(chapter, mode, rooms, problems);
        for (int round = 1; round <= mode.roomsCount; round++)
            for (ERoomType type : TypesAt(chapter, mode, round)) {
                // An extra room is chosen for the next round, but has the enemies of the current one.
                int chosenFor = type == ERoomType::Extra ? round + 1 : round;
                auto suits = [&](const Room& room, int at) { return Suits(room, type, at, event); };
                auto count = std::ranges::count_if(rooms, [&](const Room& room) { return suits(room, chosenFor); });
                if (count < (type == ERoomType::Fight ? 2 : 1))
                    problems.push_back(
                        Format("{0}, round {1}: {2} rooms of type {3}", event, round, static_cast<int>(count), type));
                for (const Room& room : rooms)
                    if (suits(room, chosenFor) && !suits(room, round))
                        problems.push_back(Format("{0}, round {1}: no enemies in {2}", event, round, room.name));
            }
    }
    return problems;
}
} // namespace ChapterCheck
