#pragma once
#include "battle/rooms/kit/CRoomRow.h"
#include "battle/rooms/kit/RoomWalk.h"
#include "platform/scene/SceneObject.h"

class BuildReport;
class CRoomFight;

// Makes one room of its row.
class RoomBuilder {
public:
    RoomBuilder(const CRoomRow& row, SceneObject& rooms, Vec3 place, BuildReport& report);

    // Of each line two fights, in turn from room to room: who sees a room again finds others in it.
    void TakeFights(const std::vector<const CRoomFight*>& all, int numberOfRoom);
    RoomWalk::Room Build();

private:
    struct Spot { // somebody's place, or something's
        std::string what;
        Vec3 at;
        Vec2 half; // of its footprint
    };

    void AddFloor();
    void AddWalls();
    void AddThings();
    void AddPoints();
    void AddTraps();
    void AddCreatures();
    void KeepFromDoors(const SceneObject& trap) const;
    void ListenIn(const SceneObject& object, const std::string& path);
    void AddCustoms();
    void AddFight(const SRoomSpawns& fight);
    std::vector<std::string> AddLastLights();
    void AddController();
    SRoomSpawns Crowded(const CRoomFight& fight) const;
    void Check(const std::string& who, Vec3 place, float room);
    void Refuse(const std::string& why) const;

    const CRoomRow& row;
    SceneObject& room;
    SceneObject* dress = nullptr; // what shines and what is only there while the room is
    SceneObject* fights = nullptr;
    BuildReport& report;
    std::vector<SRoomSpawns> spawns;
    std::vector<Spot> things;
    std::vector<std::string> listeners;
    std::vector<std::string> customs;
    RoomPlaces encounters;
};
