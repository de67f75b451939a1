// Which room comes next, as plain functions over what each room answers.
#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/ERoomType.h"
#include <cstdint>
#include <span>
#include <vector>

enum class EAiId : int32_t;

namespace RoomChoice {
struct Answer {
    ERoomType type = ERoomType::None;
    EArenaEvent arenaEvent = EArenaEvent::Standard;
    bool isCompleted = false;
    bool isTestRoom = false;
    bool suitsRound = false;
    bool hasNewBoss = false; // of boss rooms: somebody whom this run has not beaten yet
};

// From `start` up to the last room, then from `start` down to the first. -1: none suits.
int Find(std::span<const Answer> rooms, ERoomType type, EArenaEvent arenaEvent, int start);

// What tells one set of bosses from another; the order of its ids counts.
int32_t BossesHash(std::span<const EAiId> bosses);
// Whether some beginning of this set is not among the beaten ones.
bool IsNew(std::span<const EAiId> bosses, std::span<const int32_t> defeated);
} // namespace RoomChoice
