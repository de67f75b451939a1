#pragma once
#include "data/ids/EArenaEvent.h"
#include "platform/content/Record.h"
#include "platform/core/OrderedMap.h"
#include <array>

enum class EAiId : int32_t;
enum class EChapterId : int32_t;

// The enemies of one fight. Fights for the same rounds form a line: each room gets two of them, and its mirrored copy
// gets others.
class CRoomFight final : public Record {
    DESCRIBED(CRoomFight)

public:
    using EnemyCounts = OrderedMap<EAiId, int>;

    int number = 0; // position in the table
    EChapterId chapter = {};
    std::array<int, 2> rounds{}; // inclusive
    EArenaEvent arenaEvent = EArenaEvent::Standard;
    bool onlyInEvents = false; // in all events of the arena, and nowhere else; replaces arenaEvent
    EnemyCounts walkers, shooters, immobile;

    EArenaEvent Events() const { return onlyInEvents ? arenaEvents : arenaEvent; }
    bool HasSameRounds(const CRoomFight& other) const { return rounds == other.rounds && Events() == other.Events(); }
};
