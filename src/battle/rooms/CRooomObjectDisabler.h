#pragma once
#include "battle/rooms/IRoomListener.h"
#include "engine/CExtendedBehaviour.h"

// An object that is active only while its room is.
class CRooomObjectDisabler final : public CExtendedBehaviour, public IRoomListener {
    DESCRIBED(CRooomObjectDisabler)

public:
    void OnRoomActivate(bool state) override;
    void OnRoomInited() override {}
    void OnRoomComplete() override {}
};
