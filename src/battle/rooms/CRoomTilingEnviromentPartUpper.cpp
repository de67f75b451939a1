/*
 * Opens and closes the exit of a room by switching its door animators and door colliders in
 * opposite directions. The animators stay disabled until PlayExitOpenAnim, so the doors keep still
 * while the room is being played. ResetInter undoes that call, which lets the same part be opened
 * again later.
 */
#include "battle/rooms/CRoomTilingEnviromentPartUpper.h"
#include "platform/animation/Animator.h"
#include "platform/physics/Collider.h"
#include "services/CSoundEngine.h"

DESCRIBE(CRoomTilingEnviromentPartUpper, CRoomTilingEnviromentPartBase)
    FIELDS(partType, roomExitOpenAnim, doorCollider, exitOpenSound)
END

template <class T> static void Enable(const std::vector<Ref<T>>& all, bool state) {
    for (auto& one : all)
        if (one)
            one->SetEnabled(state);
}

void CRoomTilingEnviromentPartUpper::Compose(ETilableUpperPartType type, std::vector<Ref<Animator>> doors,
                                             ESerializedSound sound) {
    partType = type;
    roomExitOpenAnim = std::move(doors);
    exitOpenSound = sound;
}

void CRoomTilingEnviromentPartUpper::Init() { Enable(roomExitOpenAnim, false); }

void CRoomTilingEnviromentPartUpper::PlayExitOpenAnim() {
    CSoundEngine::PlaySound(CSoundEngine::GetSerializedSound(exitOpenSound), &GetObject());
    Enable(roomExitOpenAnim, true);
    Enable(doorCollider, false);
}

void CRoomTilingEnviromentPartUpper::ResetInter() {
    for (auto& wing : roomExitOpenAnim)
        if (wing) {
            wing->Rebind();
            // Applies the start pose at once, because the animator is disabled on the next line
            // and then no longer updates itself.
            wing->Advance(0);
            wing->SetEnabled(false);
        }
    Enable(doorCollider, true);
}
