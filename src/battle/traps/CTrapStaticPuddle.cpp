/*
 * Plays a clip and a sound when the room is activated, and another pair when it is completed. The
 * base class handles each event first, and a deactivation stays silent and leaves the animation
 * alone.
 */
#include "battle/traps/CTrapStaticPuddle.h"
#include "battle/traps/PlayClip.h"
#include "platform/animation/ClipPlayer.h"
#include "services/CSoundEngine.h"

DESCRIBE(CTrapStaticPuddle, CTrapStatic)
    FIELDS(blendOutAnim, rebindClip, blendOutClip)
END

constexpr uint32_t spillSound = 4037173164, drySound = 2731007210;

void CTrapStaticPuddle::OnRoomActivate(bool state) {
    CTrapStatic::OnRoomActivate(state);
    if (!state)
        return;
    StartRoutine(PlayClip(blendOutAnim, rebindClip));
    CSoundEngine::PlaySound(spillSound, &GetObject());
}

void CTrapStaticPuddle::OnRoomComplete() {
    CTrapStatic::OnRoomComplete();
    StartRoutine(PlayClip(blendOutAnim, blendOutClip));
    CSoundEngine::PlaySound(drySound, &GetObject());
}
