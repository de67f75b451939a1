#pragma once
#include "battle/rooms/IRoomListener.h"
#include "engine/CExtendedBehaviour.h"

class Renderer;

// Hides with the room what its baker does not merge.
class CRooomGraphicsDisabler final : public CExtendedBehaviour, public IRoomListener {
    DESCRIBED(CRooomGraphicsDisabler)

public:
    void OnRoomActivate(bool state) override;
    void OnRoomInited() override;
    void OnRoomComplete() override {}

private:
    std::vector<Ref<Renderer>> renderers;
};
