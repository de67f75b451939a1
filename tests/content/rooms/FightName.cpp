/*
 * Takes the name from the room's CEnemySpawnCollection children, with index counted from 0.
 */
#include "tests/content/rooms/FightName.h"
#include "ai/CEnemySpawnCollection.h"

std::string FightName(const CRoomControllerFight& room, int index) {
    return std::string(room.AllInChildren<CEnemySpawnCollection>(true)[static_cast<size_t>(index)]->Name());
}
