#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChapterId.h"
#include "engine/scene/RangedFloat.h"
#include "platform/content/Record.h"
#include "platform/core/OrderedMap.h"
#include "platform/maths/Maths.h"
#include <array>
#include <optional>

enum class EAiId : int32_t;

// Where things stand on the floor: [x, z] or [x, z, turn], from the middle of the room's near end.
using RoomPlaces = std::vector<std::vector<float>>;

// A fight that belongs to one room alone: a boss and where he waits.
struct SRoomSpawns {
    DESCRIBED(SRoomSpawns)
    std::array<int, 2> rounds{};                // both included; none: as the room
    EArenaEvent arenaEvent = EArenaEvent::None; // none: as the room
    OrderedMap<EAiId, RoomPlaces> enemies;
    OrderedMap<EAiId, RangedFloat> later; // which guests join the others, and after how many seconds
};

// One row of the room kit: what stands in a room, and where those who fight in it may stand. CRoomKit builds it.
class CRoomRow final : public Record {
    DESCRIBED(CRoomRow)

public:
    int number = 0; // its place in the table, by which saves know the room: new ones come last
    EChapterId chapter = EChapterId::None;
    std::string look = "Churchyard"; // the colours and recipes of its chapter
    std::string controller = "CRoomControllerFight";
    float depth = 42;
    std::optional<Vec2> place;        // in the scene, of the middle of its near end; none: in the row of rooms
    std::array<int, 2> rounds{2, 50}; // in which it is entered, both included
    EArenaEvent arenaEvent = EArenaEvent::Standard;
    bool mirror = false;
    bool isTestRoom = false;
    bool showLuckyWheel = true; // after its boss has fallen

    // What lies on the floor: see GroundMap.
    std::vector<std::string> ground;
    bool isDark = false; // only lights and what shines is seen well

    // By their recipe. "Low", "High" and "Wall" are those of the room's look.
    OrderedMap<std::string, RoomPlaces> things;
    OrderedMap<std::string, RoomPlaces> traps; // by their template in content/traps
    // What nobody runs into, by its template in content/rooms. Bosses hide and show it by its number.
    OrderedMap<std::string, RoomPlaces> customs;
    OrderedMap<std::string, RoomPlaces> creatures; // by their template in content/creatures

    // For whom there is room, in the order in which they are filled: who walks, who shoots, who has roots. Where a list
    // is missing, the free floor is shared out.
    RoomPlaces feet, guns, roots;
    RoomPlaces encounters; // none: before the door
    std::vector<SRoomSpawns> spawns;

    Vec3 Place(const std::vector<float>& written) const; // mirrored where the row says so
    float Turn(const std::vector<float>& written) const;
};
