/*
 * Makes the room tables authorable and converts written positions into places on the floor. Both
 * methods accept lists that are too short and take missing numbers as 0.
 */
#include "battle/rooms/builder/CRoomDefinition.h"
#include "data/ids/EAiId.h"
#include "data/ids/EChapterId.h"

DESCRIBE(SRoomSpawns)
    FIELDS(rounds, arenaEvent, enemies, later)
END

DESCRIBE(CRoomDefinition, Record)
    FIELDS(number, chapter, look, controller, depth, position, rounds, arenaEvent, alsoInEvents, mirror, isTestRoom,
           showLuckyWheel, ground, isDark, obstacles, traps, customs, creatures, walkers, shooters, immobile,
           encounters, spawns)
END

Vec3 CRoomDefinition::Position(const std::vector<float>& written) const {
    float x = written.empty() ? 0 : written[0];
    return {mirror ? -x : x, 0, written.size() < 2 ? 0 : written[1]};
}

// The turn changes its sign together with x: in a mirrored room, [3, 10, 90] becomes x = -3, z =
// 10 and a turn of -90.
float CRoomDefinition::Turn(const std::vector<float>& written) const {
    float turn = written.size() < 3 ? 0 : written[2];
    return mirror ? -turn : turn;
}
