#pragma once
#include "battle/rooms/ETilableUpperPartType.h"
#include "platform/core/Describe.h"
#include "platform/maths/Maths.h"
#include <map>

class CRoomControllerBase;
class CRoomTilingEnviromentPartBase;
class CRoomTilingEnviromentPartSide;
class CRoomTilingEnviromentPartUpper;
class SceneObject;

// The border that all rooms of a chapter share. For each room, its parts are chosen again and placed around it.
class CRoomTilingEnviroment {
    DESCRIBED(CRoomTilingEnviroment)

public:
    void Init();
    void BindToRoom(CRoomControllerBase& room);
    void PlayRoomExitOpenAnim();
    void Reset();

    static ETilableUpperPartType GetUpperPartType(const CRoomControllerBase* room);

    // authored
    std::vector<Ref<CRoomTilingEnviromentPartUpper>> upperProps;
    std::vector<Ref<CRoomTilingEnviromentPartBase>> bottomProps;
    std::vector<Ref<CRoomTilingEnviromentPartSide>> leftProps, rightProps;
    Ref<SceneObject> effectsHolder; // stands in the middle of the room

private:
    template <class T> using Parts = std::vector<Ref<T>>;
    using Sides = std::map<int, Parts<CRoomTilingEnviromentPartSide>>; // by their length

    void Place(CRoomTilingEnviromentPartBase* part, Vec3 position);
    CRoomTilingEnviromentPartUpper* GetUpperPartByPriority(ETilableUpperPartType type) const;
    void PlaceSide(const Sides& sides, int length, Vec3 position);

    Parts<CRoomTilingEnviromentPartUpper> upparPropsDb; // highest priority first
    Parts<CRoomTilingEnviromentPartBase> bottomPropsDb;
    Sides leftPropsDb, rightPropsDb;
    Parts<CRoomTilingEnviromentPartBase> activeProps;
    Ref<CRoomTilingEnviromentPartUpper> upperPart;
};
