#pragma once
#include "battle/rooms/IRoomListener.h"
#include "engine/CExtendedBehaviour.h"

// Glowing parts that warn of a trap. They go out when the room is completed.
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
