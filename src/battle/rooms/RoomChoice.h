// Rules for choosing the next room, from plain data about each room.
#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/ERoomType.h"
#include <cstdint>
#include <span>
#include <vector>

enum class EAiId : int32_t;

namespace RoomChoice {
struct RoomState {
    ERoomType type = ERoomType::None;
    EArenaEvent arenaEvent = EArenaEvent::Standard;
    bool isCompleted = false;
    bool isTestRoom = false;
    bool suitsRound = false;
    bool hasNewBoss = false; // boss rooms: a boss that this run hasn't beaten yet
};

// Searches from `start` up to the last room, then from `start` down to the first. -1: no room fits.
int Find(std::span<const RoomState> rooms, ERoomType type, EArenaEvent arenaEvent, int start);

// Identifies a set of bosses. The order of the ids matters.
int32_t BossesHash(std::span<const EAiId> bosses);
// Whether any prefix of this set is missing from `defeated`.
bool IsNew(std::span<const EAiId> bosses, std::span<const int32_t> defeated);
} // namespace RoomChoice
