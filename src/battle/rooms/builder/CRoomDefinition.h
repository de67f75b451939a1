#pragma once
#include "data/ids/EArenaEvent.h"
#include "engine/scene/RangedFloat.h"
#include "platform/content/Record.h"
#include "platform/core/OrderedMap.h"
#include "platform/maths/Maths.h"
#include <array>
#include <optional>

enum class EAiId : int32_t;
enum class EChapterId : int32_t;

// Positions on the floor: [x, z] or [x, z, turn], from the middle of the room's near end.
using RoomPositions = std::vector<std::vector<float>>;

// A fight for this room only, such as a boss and its position.
struct SRoomSpawns {
    DESCRIBED(SRoomSpawns)
    std::array<int, 2> rounds{};                // inclusive; 0: those of the room
    EArenaEvent arenaEvent = EArenaEvent::None; // None: that of the room
    OrderedMap<EAiId, RoomPositions> enemies;
    OrderedMap<EAiId, RangedFloat> later; // enemies that join later, and after how many seconds
};

// One room as authored in a table: its objects, and the positions where its enemies can stand. CChapterRoomsBuilder
// builds it.
class CRoomDefinition final : public Record {
    DESCRIBED(CRoomDefinition)

public:
    int number = 0; // position in the table. Saves refer to it, so add new rooms at the end
    EChapterId chapter = {};
    std::string look = "Churchyard"; // the colours and recipes of its chapter
    std::string controller = "CRoomControllerFight";
    float depth = 42;
    std::optional<Vec2> position;     // of the middle of its near end; none: next to the previous room
    std::array<int, 2> rounds{2, 50}; // in which it can appear, inclusive
    EArenaEvent arenaEvent = EArenaEvent::Standard;
    bool alsoInEvents = false; // in all events of the arena, too
    bool mirror = false;
    bool isTestRoom = false;
    bool showLuckyWheel = true; // after the boss has died

    // What lies on the floor: see FloorTiles.
    std::vector<std::string> ground;
    bool isDark = false; // dark except for lights and glowing objects

    // Obstacles by recipe. "Low", "High" and "Wall" are those of the room's look.
    OrderedMap<std::string, RoomPositions> obstacles;
    OrderedMap<std::string, RoomPositions> traps; // by their template in content/traps
    // Objects without collision, by template in content/rooms. Bosses show and hide them by index.
    OrderedMap<std::string, RoomPositions> customs;
    OrderedMap<std::string, RoomPositions> creatures; // by their template in content/creatures

    // Positions for walking, shooting and immobile enemies, in the order of use. Empty lists are filled with free
    // positions on the floor.
    RoomPositions walkers, shooters, immobile;
    RoomPositions encounters; // empty: in front of the exit
    std::vector<SRoomSpawns> spawns;

    EArenaEvent Events() const { return alsoInEvents ? Union(arenaEvent, arenaEvents) : arenaEvent; }
    Vec3 Position(const std::vector<float>& written) const; // mirrored if the room is mirrored
    float Turn(const std::vector<float>& written) const;
};
