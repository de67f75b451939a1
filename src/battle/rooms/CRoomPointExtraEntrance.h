#pragma once
#include "battle/rooms/CRoomPoint.h"
#include "battle/rooms/IRoomListener.h"

class Mesh;
class Renderer;
class Sprite;
enum class EAbilityId : int32_t;

// The second exit of a room, with the ability that waits behind it.
class CRoomPointExtraEntrance final : public CRoomPoint, public IRoomListener {
    DESCRIBED(CRoomPointExtraEntrance)

public:
    void OnRoomActivate(bool) override {}
    void OnRoomInited() override;
    void OnRoomComplete() override {}
    void SetAbility(EAbilityId id);
    void SetSprite(Sprite* sprite);

private:
    Ref<Renderer> rend; // authored
    Ref<Mesh> filter;   // copy of the frame's mesh, with UVs for the sprite
};
