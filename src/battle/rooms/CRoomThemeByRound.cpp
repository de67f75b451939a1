#include "battle/rooms/CRoomThemeByRound.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomTilingEnviromentPartUpper.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/Scenery.h"

DESCRIBE(CRoomThemeByRound::STheme)
    FIELDS(round, look, wallTint)
END

DESCRIBE(CRoomThemeByRound, CExtendedBehaviour)
    FIELDS(themes, border)
    ATTRIBUTES(NEEDED(border))
END

void CRoomThemeByRound::OnCreate() {
    if (auto* level = Get<CLevelController>())
        level->OnRoomChanged.AddListener(Bind<&CRoomThemeByRound::OnRoomChanged>(this));
}

void CRoomThemeByRound::OnRoomChanged(CRoomControllerBase* room) {
    const int round = Get<CLevelController>()->CurrentRound() + 1;
    const STheme* present = nullptr;
    for (const STheme& theme : themes)
        if (theme.round <= round)
            present = &theme;
    auto* ground = room->InChildren<Scenery>(true);
    if (!present)
        return;
    if (ground)
        ground->SetRoom(present->look);
    ValueBlock wallTint;
    wallTint.Set(Hash("_Color"), present->wallTint);
    for (auto* end : border->AllInChildren<CRoomTilingEnviromentPartUpper>(true))
        for (MeshRenderer* wall : end->AllInChildren<MeshRenderer>(true))
            wall->SetValues(wallTint);
}
