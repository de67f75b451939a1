// Whether a chapter can be walked from its first door to its last, whatever is drawn.
#pragma once
#include "data/CConfigStaticChapterBase.h"
#include <array>
#include <string>
#include <vector>

namespace RoomWalk {
struct Fight {
    std::array<int, 2> rounds{};
    EArenaEvent arenaEvent = EArenaEvent::None;
    bool Admits(int round, EArenaEvent event) const;
};

// What the choice of a room asks of each.
struct Room {
    std::string name;
    ERoomType type = ERoomType::None;
    EArenaEvent arenaEvent = EArenaEvent::None;
    bool isFought = false;
    std::vector<Fight> fights;
};

// Whether a room of this type is ever entered, or chosen, in one of these rounds.
bool Comes(const CConfigStaticChapterBase::CChapterData& chapter, ERoomType type, std::array<int, 2> rounds,
           EArenaEvent events);

// What is missing, a line each: a round without a room, or a fight that is always in the same one.
std::vector<std::string> Faults(const CConfigStaticChapterBase::CChapterData& chapter, const std::vector<Room>& rooms);
} // namespace RoomWalk
