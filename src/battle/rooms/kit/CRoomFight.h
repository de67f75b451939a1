#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChapterId.h"
#include "platform/content/Record.h"
#include "platform/core/OrderedMap.h"
#include <array>

enum class EAiId : int32_t;

// Who comes together. Fights of the same rounds are a line, of which each room gets two, and its mirror the others.
class CRoomFight final : public Record {
    DESCRIBED(CRoomFight)

public:
    using Crowd = OrderedMap<EAiId, int>;

    int number = 0; // its place in the table
    EChapterId chapter = EChapterId::None;
    std::array<int, 2> rounds{}; // both included
    EArenaEvent arenaEvent = EArenaEvent::Standard;
    Crowd feet, guns, roots; // for which of a room's places they are

    bool IsInLineWith(const CRoomFight& other) const {
        return rounds == other.rounds && arenaEvent == other.arenaEvent;
    }
};
