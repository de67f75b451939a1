/*
 * Plays one of two authored sounds at its object. With useOnActivation, enabling and disabling the
 * component take the same path as a room event.
 */
#include "battle/rooms/CSoundHandle.h"
#include "app/CBaseGame.h"
#include "services/CSoundEngine.h"

DESCRIBE(CSoundHandle, CExtendedBehaviour)
    FIELDS(startSound, stopSound, useOnActivation)
END

void CSoundHandle::OnRoomActivate(bool state) {
    CSoundEngine::PlaySound(CSoundEngine::GetSerializedSound(state ? startSound : stopSound), &GetObject());
}

void CSoundHandle::OnEnable() {
    if (useOnActivation)
        OnRoomActivate(true);
}

void CSoundHandle::OnDisable() {
    // Objects are also disabled when the game shuts down, and then CBaseGame may already be gone.
    if (useOnActivation && !CBaseGame::IsNull())
        OnRoomActivate(false);
}
