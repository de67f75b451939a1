/*
 * Restyles a room when the level reports a room change: it picks the entry of depths that applies
 * to the round, gives its look to the floor and its tint to the mesh renderers of the upper border
 * parts. It subscribes to the CLevelController on its own object, and without one it does nothing.
 */
#include "battle/rooms/CDeeperRooms.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomTilingEnviromentPartUpper.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/Scenery.h"

DESCRIBE(CDeeperRooms::SDepth)
    FIELDS(round, look, shine)
END

DESCRIBE(CDeeperRooms, CExtendedBehaviour)
    FIELDS(depths, border)
    MARKS(NEEDED(border))
END

void CDeeperRooms::OnCreate() {
    if (auto* level = Get<CLevelController>())
        level->OnRoomChanged.AddListener(Bind<&CDeeperRooms::OnRoomChanged>(this));
}

void CDeeperRooms::OnRoomChanged(CRoomControllerBase* room) {
    const int round = Get<CLevelController>()->CurrentRound() + 1;
    const SDepth* present = nullptr;
    // The last match wins, so the order of depths matters: with entries for rounds 1, 5 and 10,
    // round 7 gets the one for 5.
    for (const SDepth& depth : depths)
        if (depth.round <= round)
            present = &depth;
    auto* ground = room->InChildren<Scenery>(true);
    // Rounds before the first entry keep the look they have.
    if (!present)
        return;
    if (ground)
        ground->SetRoom(present->look);
    ValueBlock shine;
    shine.Set(Hash("_Color"), present->shine);
    for (auto* end : border->AllInChildren<CRoomTilingEnviromentPartUpper>(true))
        for (MeshRenderer* wall : end->AllInChildren<MeshRenderer>(true))
            wall->SetValues(shine);
}
