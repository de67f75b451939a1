// Checks that a chapter can be played from the first room to the last, whatever the random choices are.
#pragma once
#include "data/CConfigStaticChapterBase.h"
#include <array>
#include <map>
#include <string>
#include <vector>

enum class EAiId : int32_t;

namespace ChapterCheck {
struct Fight {
    std::array<int, 2> rounds{};
    EArenaEvent arenaEvent = EArenaEvent::None;
    std::map<EAiId, size_t> crowd{};
    bool Matches(int round, EArenaEvent event) const;
};

// What the choice of the next room depends on.
struct Room {
    std::string name;
    ERoomType type = ERoomType::None;
    EArenaEvent arenaEvent = EArenaEvent::None;
    bool isFought = false;
    std::vector<Fight> fights;
    size_t plan = 0; // the same for mirrored rooms
};

// Whether a room of this type is ever entered, or chosen, in one of these rounds.
bool CanAppear(const CConfigStaticChapterBase::CChapterData& chapter, ERoomType type, std::array<int, 2> rounds,
               EArenaEvent events);

// Problems of a chapter, one per line: rounds without a room, fights that are always in the same room, rooms that seem
// to repeat, the same enemies on both sides of a blue door, rooms that are chosen too often.
std::vector<std::string> FindProblems(const CConfigStaticChapterBase::CChapterData& chapter,
                                      const std::vector<Room>& rooms);
} // namespace ChapterCheck
