#pragma once
#include "battle/rooms/kit/CRoomRow.h"
#include "battle/rooms/kit/GroundMap.h"
#include "battle/rooms/kit/RoomWalk.h"
#include "platform/scene/SceneObject.h"
#include <set>

class BuildReport;
class CRoomFight;

// Makes one room of its row.
class RoomBuilder {
public:
    RoomBuilder(const CRoomRow& row, SceneObject& rooms, Vec3 place, BuildReport& report);

    bool IsFought() const; // by those who come together in its chapter
    // Of each line two fights, in turn from room to room: who sees a room again finds others in it. `met` are those
    // that its mirror has taken; they don't come twice. With a chapter's rules, none for rounds in which nobody comes
    // here.
    void TakeFights(const std::vector<const CRoomFight*>& all, int numberOfRoom, std::set<const CRoomFight*>& met,
                    const CConfigStaticChapterBase::CChapterData* chapter);
    RoomWalk::Room Build();

private:
    struct Spot { // somebody's place, or something's
        std::string what;
        Vec3 at;
        Vec2 half; // of its footprint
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
    const Type* kind; // null: no class is called so
    SceneObject& room;
    SceneObject* dress = nullptr; // what shines and what is only there while the room is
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
