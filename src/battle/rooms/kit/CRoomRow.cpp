/*
 * Lists the row's fields and turns written places into positions and angles.
 */
#include "battle/rooms/kit/CRoomRow.h"
#include "data/ids/EAiId.h"

DESCRIBE(SRoomSpawns)
    FIELDS(rounds, arenaEvent, enemies, later)
END

DESCRIBE(CRoomRow, Record)
    FIELDS(number, chapter, look, controller, depth, place, rounds, arenaEvent, mirror, isTestRoom, showLuckyWheel,
           ground, isDark, things, traps, customs, creatures, feet, guns, roots, encounters, spawns)
END

Vec3 CRoomRow::Place(const std::vector<float>& written) const {
    // Missing numbers count as 0. Mirroring flips x alone: [3, 10] becomes x -3, z 10.
    float x = written.empty() ? 0 : written[0];
    return {mirror ? -x : x, 0, written.size() < 2 ? 0 : written[1]};
}

float CRoomRow::Turn(const std::vector<float>& written) const {
    // A mirrored turn changes its sign too, so 90 becomes -90.
    float turn = written.size() < 3 ? 0 : written[2];
    return mirror ? -turn : turn;
}
