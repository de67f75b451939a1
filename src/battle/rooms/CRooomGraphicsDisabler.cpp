/*
 * Switches a fixed list of renderers together with the room. The list is collected in
 * OnRoomInited, so before that call a change of the room's state has no effect here.
 */
#include "battle/rooms/CRooomGraphicsDisabler.h"
#include "battle/rooms/CSkipMeshbaker.h"
#include "platform/render/Renderer.h"

DESCRIBE(CRooomGraphicsDisabler, CExtendedBehaviour)
END

void CRooomGraphicsDisabler::OnRoomInited() {
    renderers.clear();
    for (Renderer* renderer : AllInChildren<Renderer>(true))
        if (renderer->Get<CSkipMeshbaker>())
            renderers.emplace_back(renderer);
}

void CRooomGraphicsDisabler::OnRoomActivate(bool state) {
    for (auto& renderer : renderers)
        if (renderer)
            renderer->SetEnabled(state);
}
