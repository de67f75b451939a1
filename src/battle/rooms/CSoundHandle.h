#pragma once
#include "battle/rooms/IRoomListener.h"
#include "engine/CExtendedBehaviour.h"
#include "services/ESerializedSound.h"

// Plays a sound when its room, or its object, is activated, and another one when it is deactivated.
class CSoundHandle final : public CExtendedBehaviour, public IRoomListener {
    DESCRIBED(CSoundHandle)

public:
    void OnRoomActivate(bool state) override;
    void OnRoomInited() override {}
    void OnRoomComplete() override {}

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    // authored
    ESerializedSound startSound = ESerializedSound::None;
    ESerializedSound stopSound = ESerializedSound::None;
    bool useOnActivation = false;
};
