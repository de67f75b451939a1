#pragma once
#include "battle/rooms/kit/CRoomRow.h"
#include "battle/rooms/kit/GroundMap.h"
#include "battle/rooms/kit/RoomWalk.h"
#include "platform/scene/SceneObject.h"
#include <set>

class BuildReport;
class CRoomFight;

// Builds one room from its row.
class RoomBuilder {
public:
    RoomBuilder(const CRoomRow& row, SceneObject& rooms, Vec3 place, BuildReport& report);

    bool IsFought() const; // uses fights of the chapter instead of its own
    // Takes two fights of each line, different ones from room to room. `met` are those of the mirrored room, which are
    // skipped. With `chapter`, skips rounds in which this room can't appear.
    void TakeFights(const std::vector<const CRoomFight*>& all, int numberOfRoom, std::set<const CRoomFight*>& met,
                    const CConfigStaticChapterBase::CChapterData* chapter);
    RoomWalk::Room Build();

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
    void AddThings();
    const std::string& ModelOf(const std::string& thing) const;
    bool IsFree(Vec3 place) const;
    RoomPlaces FindPlaces(size_t count, Rect within, int luck);
    void ShareOutFloor();
    void AddPoints();
    void AddTraps();
    void AddCreatures();
    void KeepFromDoors(const SceneObject& trap) const;
    void ListenIn(const SceneObject& object, const std::string& path);
    void AddCustoms();
    void AddFight(const SRoomSpawns& fight, std::string_view name);
    std::vector<std::string> AddLastLights();
    void AddController();
    SRoomSpawns Crowded(const CRoomFight& fight) const;
    void Check(const std::string& who, Vec3 place, float room);
    void CheckInside(const std::string& who, Vec3 place);
    void CheckView(const std::string& who, Vec3 place);
    void Refuse(const std::string& why) const;

    const CRoomRow& row;
    const Type* kind; // null: no such class
    SceneObject& room;
    SceneObject* dress = nullptr; // lights, and objects that are active only with the room
    SceneObject* fights = nullptr;
    BuildReport& report;
    std::vector<SRoomSpawns> spawns;
    std::vector<Taken> taken;
    GroundMap ground;
    RoomPlaces feet, guns, roots;
    std::vector<Spot> things, harms;
    std::vector<std::string> listeners;
    std::vector<std::string> customs;
    RoomPlaces encounters;
};
