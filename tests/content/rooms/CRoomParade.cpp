/*
 * Advances through the rooms by level time: the whole second picks an index, and a new index
 * switches the old room off, binds the tiling to the new one and moves the camera there. OnStart
 * has to prepare all rooms first.
 */
#include "tests/content/rooms/CRoomParade.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomTilingEnviroment.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CRoomParade, CLevelController)
    FIELDS(camera)
END

void CRoomParade::OnStart() {
    tilingEnviro->Init();
    for (auto& baker : meshBakers)
        baker->BakeMesh();
    for (size_t i = 0; i < rooms.size(); i++) {
        rooms[i]->EarlyInit();
        rooms[i]->Init(*this, static_cast<int>(i));
    }
}

void CRoomParade::OnUpdate() {
    float now = Time::SinceLevelLoad();
    // With 3 rooms, 7.6 s gives 7 % 3 = 1. The division needs at least one room.
    int wanted = static_cast<int>(now) % static_cast<int>(rooms.size());
    if (wanted == shown) {
        if (!isOpen && now - std::floor(now) > 0.5f) {
            isOpen = true;
            tilingEnviro->PlayRoomExitOpenAnim();
        }
        return;
    }
    // Before the first room, shown is -1 and nothing is switched off.
    if (shown >= 0)
        rooms[static_cast<size_t>(shown)]->SetActive(false);
    shown = wanted;
    isOpen = false;
    CRoomControllerBase& room = *rooms[static_cast<size_t>(shown)];
    tilingEnviro->BindToRoom(room);
    room.SetActive(true);
    constexpr float back = 45.5f, high = 78.8f;
    camera->SetPosition(room.Position() + Vec3{0, high, room.Grid()->GridSize().GetVector3().z / 2 - back});
}
