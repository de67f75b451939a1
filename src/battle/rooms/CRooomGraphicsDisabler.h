#pragma once
#include "battle/rooms/IRoomListener.h"
#include "engine/CExtendedBehaviour.h"

class Renderer;

// Hides renderers that the mesh baker doesn't merge, together with their room.
class CRooomGraphicsDisabler final : public CExtendedBehaviour, public IRoomListener {
    DESCRIBED(CRooomGraphicsDisabler)

public:
    void OnRoomActivate(bool state) override;
    void OnRoomInited() override;
    void OnRoomComplete() override {}

private:
    std::vector<Ref<Renderer>> renderers;
};
