#pragma once
#include "battle/rooms/builder/CRoomDefinition.h"
#include "battle/rooms/builder/ChapterCheck.h"
#include "battle/rooms/builder/FloorTiles.h"
#include "platform/scene/SceneObject.h"
#include <set>

class BuildContext;
class CRoomFight;
struct SceneryShadow;

// Builds one room from its row.
class RoomBuilder {
public:
    RoomBuilder(const CRoomDefinition& row, SceneObject& rooms, Vec3 position, BuildContext& context);

    bool IsFought() const; // uses fights of the chapter instead of its own
    // Takes two fights of each line, different ones from room to room. `met` are those of the mirrored room, which are
    // skipped. With `chapter`, skips rounds in which this room can't appear.
    void AssignFights(const std::vector<const CRoomFight*>& all, int roomNumber, std::set<const CRoomFight*>& met,
                      const CConfigStaticChapterBase::CChapterData* chapter);
    ChapterCheck::Room Build();

private:
    struct Spot { // area that an enemy or an object covers
        std::string what;
        Vec3 at;
        Vec2 half; // half of the size
    };
    struct Taken {
        const CRoomFight* fight;
        std::array<int, 2> rounds;
    };

    template <class T> bool Is() const { return kind && kind->IsA(TypeOf<T>()); }
    void AddFloor();
    void AddWalls();
    void AddGround();
    void AddObstacles();
    const std::string& ModelOf(const std::string& recipe) const;
    bool IsFree(Vec3 position) const;
    RoomPositions FindPositions(size_t count, Rect within, int seed);
    void FillEmptyPositions();
    void AddPoints();
    void CheckGaps(const std::vector<SceneryShadow>& shadows) const;
    void AddTraps();
    void AddCreatures();
    void CheckDoorDistance(const SceneObject& trap) const;
    void AddListeners(const SceneObject& object, const std::string& path);
    void AddCustoms();
    void AddFight(const SRoomSpawns& fight, std::string_view name);
    std::vector<std::string> AddDeathLights();
    void AddController();
    SRoomSpawns PlaceEnemies(const CRoomFight& fight) const;
    // `reach` is half of the area that it covers.
    void Check(const std::string& who, Vec3 position, float around, Vec2 reach = {});
    void CheckInside(const std::string& who, Vec3 position, Vec2 reach = {});
    void CheckVisibleFromDoor(const std::string& who, Vec3 position);
    void Refuse(const std::string& why) const;

    const CRoomDefinition& row;
    const Type* kind; // null: no such class
    SceneObject& room;
    SceneObject* decorations = nullptr; // lights, and objects that are active only with the room
    SceneObject* fights = nullptr;
    BuildContext& context;
    std::vector<SRoomSpawns> spawns;
    std::vector<Taken> taken;
    FloorTiles ground;
    RoomPositions walkers, shooters, immobile;
    std::vector<Spot> obstacles, trapSpots;
    std::vector<std::string> listeners;
    std::vector<std::string> customs;
    RoomPositions encounters;
};
