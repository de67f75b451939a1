/*
 * Shows the picture of an ability on the entrance's frame. Once the room is initialised, the frame
 * gets its own mesh and a first ability; later calls take the same path from ability to sprite to
 * mesh coordinates and texture.
 */
#include "battle/rooms/CRoomPointExtraEntrance.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/Sprite.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CRoomPointExtraEntrance, CRoomPoint)
    FIELDS(rend)
    ATTRIBUTES(NEEDED(rend))
END

void CRoomPointExtraEntrance::OnRoomInited() {
    auto* shown = rend->Get<MeshRenderer>();
    if (!shown)
        return;
    // Other entrances share the frame's mesh, so change a copy. Without a mesh, use a quad.
    const Mesh* frame = shown->GetMesh() ? shown->GetMesh() : Mesh::Of(MeshShape::Quad);
    filter = Copy(frame);
    shown->SetMesh(filter.Get());
    SetAbility(EAbilityId::VerticalShrapnels);
}

void CRoomPointExtraEntrance::SetAbility(EAbilityId id) {
    const CConfigAbility* ability = CResources::GetAbilityConfig(id);
    // The number already held selects the sprite. Without a config the sprite is null, and the
    // former picture stays.
    int held = Run().GetActiveAbilitiesCount(id);
    SetSprite(ability ? ability->GetSprite(held) : nullptr);
}

void CRoomPointExtraEntrance::SetSprite(Sprite* sprite) {
    // Until OnRoomInited has made the copy, filter is empty and calls have no effect.
    if (!sprite || !filter || !sprite->GetTexture() || filter->positions.size() < 4)
        return;
    const Rect part = sprite->Coordinates();
    // Goes round the sprite's rectangle from (x, y) through (x, Top), so the mesh's corners must
    // come in this order.
    filter->coordinates[0] = {
        {part.x, part.y}, {part.x, part.Top()}, {part.Right(), part.Top()}, {part.Right(), part.y}};
    filter->MarkChanged();
    rend->OwnMaterial()->SetTexture(sprite->GetTexture());
}
