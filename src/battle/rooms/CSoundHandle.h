#pragma once
#include "battle/rooms/IRoomListener.h"
#include "engine/CExtendedBehaviour.h"
#include "services/ESerializedSound.h"

// A sound that lasts as long as its room, or its object, is there.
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
