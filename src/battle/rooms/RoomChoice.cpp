/*
 * Decides which room comes next and whether a set of bosses is new, using only the arguments. Find
 * returns the first index that passes Suits, and IsNew looks up hashes made by BossesHash.
 */
#include "battle/rooms/RoomChoice.h"
#include "data/ids/EAiId.h"
#include "data/ids/Flags.h"
#include <algorithm>

namespace RoomChoice {
static bool Suits(const RoomState& room, ERoomType type, EArenaEvent arenaEvent) {
    if (room.type != type || room.isTestRoom || !room.suitsRound || !Has(room.arenaEvent, arenaEvent))
        return false;
    // A completed boss room can come again as long as it has a new boss.
    return type == ERoomType::Boss ? room.hasNewBoss : !room.isCompleted;
}

int Find(std::span<const RoomState> rooms, ERoomType type, EArenaEvent arenaEvent, int start) {
    int count = static_cast<int>(rooms.size());
    for (int i = start; i < count; i++)
        if (Suits(rooms[static_cast<size_t>(i)], type, arenaEvent))
            return i;
    // A start behind the end is clamped: with 5 rooms and start 7, the search begins at 4. Without
    // rooms it begins at -1 and ends at once.
    for (int i = std::min(start, count - 1); i >= 0; i--)
        if (Suits(rooms[static_cast<size_t>(i)], type, arenaEvent))
            return i;
    return -1;
}

int32_t BossesHash(std::span<const EAiId> bosses) {
    uint32_t hash = 0;
    // Unsigned arithmetic wraps on overflow. Ids 2 and 3 give 793, but 3 and 2 give 1189.
    for (EAiId boss : bosses)
        hash = static_cast<uint32_t>(boss) ^ (hash * 397u);
    return static_cast<int32_t>(hash);
}

bool IsNew(std::span<const EAiId> bosses, std::span<const int32_t> defeated) {
    // Prefixes are padded with None to the full length: for two bosses A and B, the hashes of {A,
    // None} and {A, B} are looked up. An empty set is never new.
    std::vector<EAiId> begun(bosses.size(), EAiId::None);
    for (size_t i = 0; i < bosses.size(); i++) {
        begun[i] = bosses[i];
        if (!Contains(defeated, BossesHash(begun)))
            return true;
    }
    return false;
}
} // namespace RoomChoice
