// Whether a chapter can be walked from its first door to its last, whatever is drawn.
#pragma once
#include "data/CConfigStaticChapterBase.h"
#include <array>
#include <map>
#include <string>
#include <vector>

enum class EAiId : int32_t;

namespace RoomWalk {
struct Fight {
    std::array<int, 2> rounds{};
    EArenaEvent arenaEvent = EArenaEvent::None;
    std::map<EAiId, size_t> crowd{};
    bool Admits(int round, EArenaEvent event) const;
};

// What the choice of a room asks of each.
struct Room {
    std::string name;
    ERoomType type = ERoomType::None;
    EArenaEvent arenaEvent = EArenaEvent::None;
    bool isFought = false;
    std::vector<Fight> fights;
    size_t plan = 0; // that of its mirror, too
};

// Whether a room of this type is ever entered, or chosen, in one of these rounds.
bool Comes(const CConfigStaticChapterBase::CChapterData& chapter, ERoomType type, std::array<int, 2> rounds,
           EArenaEvent events);

// What is wrong, a line each: a round without a room, a fight that is always in the same one, a room that seems to come
// twice in a row, a crowd on both sides of a blue door, or a room that takes the share of the others.
std::vector<std::string> Faults(const CConfigStaticChapterBase::CChapterData& chapter, const std::vector<Room>& rooms);
} // namespace RoomWalk
