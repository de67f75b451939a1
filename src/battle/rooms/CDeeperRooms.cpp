#include "battle/rooms/CDeeperRooms.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "platform/render/Scenery.h"

DESCRIBE(CDeeperRooms::SDepth)
    FIELDS(round, look)
END

DESCRIBE(CDeeperRooms, CExtendedBehaviour)
    FIELDS(depths)
END

void CDeeperRooms::OnCreate() {
    if (auto* level = Get<CLevelController>())
        level->OnRoomChanged.AddListener(Bind<&CDeeperRooms::OnRoomChanged>(this));
}

void CDeeperRooms::OnRoomChanged(CRoomControllerBase* room) {
    const int round = Get<CLevelController>()->CurrentRound() + 1;
    const SDepth* present = nullptr;
    for (const SDepth& depth : depths)
        if (depth.round <= round)
            present = &depth;
    auto* ground = room->InChildren<Scenery>(true);
    if (present && ground)
        ground->SetRoom(present->look);
}
