// The choice of the next room. RoomChoice has the rules.
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "battle/rooms/RoomChoice.h"
#include "data/CConfigStaticChapterBase.h"
#include "data/ids/Flags.h"
#include "platform/maths/Random.h"
#include "run/CPlayerInfo.h"
#include "run/CRandom.h"

ERoomType CLevelController::GetRoomTypeAt(int round) {
    return ChaptersCfg().GetRoomTypeAt(round, Run().BattleRandomSeed(), chapter, ArenaEvent()).roomType;
}

// Tries in turn the room index stored in the run, a search among the rooms, the same search after
// a reset of the rooms of this type, and last a search that ignores the round. The result is null
// if all of them fail.
CRoomControllerBase* CLevelController::GetNextRoom(ERoomType type, EArenaEvent arenaEvent, bool saveRoomIndex) {
    CRoomControllerBase* room = nullptr;
    CPlayerInfo& run = Run();
    if (std::optional<int> forced = run.NextRoomIndex()) {
        // The index is cleared before it is checked, so it counts for one call only, even if it
        // turns out to be unusable.
        run.SetNextRoomIndex({});
        // An index out of range leaves room null, and the normal search takes over.
        if (*forced >= 0 && static_cast<size_t>(*forced) < rooms.size())
            room = rooms[static_cast<size_t>(*forced)].Get();
        // None means that the caller leaves the type open. It is worked out here, and the searches
        // below use it too if the stored room is rejected.
        const bool isReturning = type == ERoomType::None; // the hero only returns to it
        if (isReturning)
            type = run.IsBehindBlueDoor() ? ERoomType::Extra : GetRoomTypeAt(CurrentRound() + 1);
        // The save may be from another version of the chapter, so the room may be missing, or not fit this type of run
        // or this round.
        if (room && (!Overlaps(room->ArenaEvent(), arenaEvent) || room->RoomType() != type ||
                     (!isReturning && !room->IsAvalibleForRound(CurrentRound() + 2, ArenaEvent()))))
            room = nullptr;
    }
    if (!room)
        room = GetAvalibleRoom(type, arenaEvent, saveRoomIndex);
    // Fight rooms are reset without the current one. It keeps its state, so the reset doesn't make
    // the room that the hero is just leaving look new.
    if (!room)
        room = ClearAndFindRoom(type, arenaEvent, type == ERoomType::Fight ? CurrentRoom.Get() : nullptr);
    if (!room) // rather a room for other rounds than none
        room = FindRoom(type, true, false);
    return room;
}

CRoomControllerBase* CLevelController::GetAvalibleRoom(ERoomType type, EArenaEvent, bool saveRoomIndex) {
    Run().SaveRandomUsesCount(ERandomType::Mission);
    return type == ERoomType::Boss ? GetAvalibleBossRoom(saveRoomIndex) : GetAvalibleStandardRoom(type, saveRoomIndex);
}

CRoomControllerBase* CLevelController::ClearAndFindRoom(ERoomType type, EArenaEvent arenaEvent,
                                                        CRoomControllerBase* exceptRoom) {
    ResetRooms(type, exceptRoom);
    // HasNewBoss() is given this list, so resetting the rooms alone would still leave their bosses
    // counted as defeated.
    if (type == ERoomType::Boss)
        Run().ClearDefeatedBosses();
    return GetAvalibleRoom(type, arenaEvent, true);
}

// Reduces each room to a plain state and lets RoomChoice::Find() choose among them; a negative
// result means that none fits. If forThisRound is false, the tests that depend on the round count
// as passed.
CRoomControllerBase* CLevelController::FindRoom(ERoomType type, bool saveRoomIndex, bool forThisRound) {
    if (rooms.empty())
        return nullptr;
    // One more than the number GetNextRoom() passes to GetRoomTypeAt(): if CurrentRound() is 4,
    // the type is looked up for 5 and the rooms are tested for 6.
    int round = CurrentRound() + 2;
    // Has one entry per room in the same order, because the index found here is used for rooms as
    // well. A null room keeps a default entry instead of being left out, which would shift the
    // others.
    std::vector<RoomChoice::RoomState> states(rooms.size());
    for (size_t i = 0; i < rooms.size(); i++)
        if (CRoomControllerBase* room = rooms[i].Get()) {
            // Null for other kinds of rooms, so their last flag is false.
            auto* bossRoom = dynamic_cast<CRoomControllerBoss*>(room);
            states[i] = {room->RoomType(),
                         room->ArenaEvent(),
                         room->IsCompleted(),
                         room->IsTestRoom(),
                         !forThisRound || room->IsAvalibleForRound(round, ArenaEvent()),
                         bossRoom &&
                             (!forThisRound || bossRoom->HasNewBoss(round, ArenaEvent(), Run().DefeatedBosses()))};
        }
    // The search gets a random starting index, so that it needn't favour the first rooms of the
    // list. This needs at least one room, hence the early return above.
    int start = Random::Range(0, static_cast<int>(rooms.size()));
    int found = RoomChoice::Find(states, type, ArenaEvent(), start);
    if (found < 0)
        return nullptr;
    if (saveRoomIndex)
        Run().SetSavedRoomIndex(found, type == ERoomType::Extra);
    return rooms[static_cast<size_t>(found)].Get();
}

CRoomControllerBase* CLevelController::GetAvalibleStandardRoom(ERoomType type, bool saveRoomIndex) {
    return FindRoom(type, saveRoomIndex);
}
CRoomControllerBase* CLevelController::GetAvalibleBossRoom(bool saveRoomIndex) {
    return FindRoom(ERoomType::Boss, saveRoomIndex);
}

// None resets rooms of all types. exceptRoom may be null, and then no room is spared.
void CLevelController::ResetRooms(ERoomType type, CRoomControllerBase* exceptRoom) {
    for (auto& room : rooms)
        if (room && room != exceptRoom && (type == ERoomType::None || room->RoomType() == type))
            room->Reset();
}
