/*
 * Adds a fade to the mine: one clip plays on activation, another on completion if no countdown has
 * started.
 */
#include "battle/traps/CTrapExplosivePuddle.h"
#include "battle/traps/PlayClip.h"
#include "platform/animation/ClipPlayer.h"

DESCRIBE(CTrapExplosivePuddle, CTrapExplosive)
    FIELDS(blendOutAnim, blendOutClip, rebindClip)
END

void CTrapExplosivePuddle::OnRoomActivate(bool state) {
    CTrapExplosive::OnRoomActivate(state);
    // The roll in the base may have left the object inactive.
    if (state && GetObject().IsActiveInTree())
        StartRoutine(PlayClip(blendOutAnim, rebindClip));
}

void CTrapExplosivePuddle::OnRoomComplete() {
    if (!HasStarted() && GetObject().IsActiveInTree())
        StartRoutine(PlayClip(blendOutAnim, blendOutClip));
}
