/*
 * Plays one of two clips when the state of the point changes, and keeps the clip player enabled
 * only while a clip runs.
 */
#include "battle/rooms/CRoomTrapFinalPoint.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Clip.h"
#include "platform/animation/ClipPlayer.h"

DESCRIBE(CRoomTrapFinalPoint, CRoomPoint)
    FIELDS(anim, rebind, blend)
    ATTRIBUTES(NEEDED(anim))
END

void CRoomTrapFinalPoint::OnCreate() { anim->SetEnabled(false); }

void CRoomTrapFinalPoint::SetActive(bool state) { StartRoutine(PlayAnim(state ? rebind : blend)); }

Routine CRoomTrapFinalPoint::PlayAnim(Ref<Clip> clip) {
    // Without a clip, the player stays as it is and nothing changes on screen.
    if (!clip)
        co_return;
    anim->SetEnabled(true);
    anim->Play(clip->ShortName());
    anim->Apply(); // show the first frame immediately
    co_await Seconds(clip->Length());
    anim->SetEnabled(false);
}
