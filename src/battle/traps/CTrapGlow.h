#pragma once
#include "battle/rooms/IRoomListener.h"
#include "engine/CExtendedBehaviour.h"

// What a trap lets glow to warn of itself. It goes out when the room is done, and nobody has to fear it any more.
class CTrapGlow final : public CExtendedBehaviour, public IRoomListener {
    DESCRIBED(CTrapGlow)

public:
    void OnRoomInited() override {}
    void OnRoomActivate(bool state) override { Show(state); }
    void OnRoomComplete() override { Show(false); }

private:
    void Show(bool state);

    std::vector<Ref<SceneObject>> glowing; // authored
};
