#include "battle/rooms/CRoomTrapFinalPoint.h"
#include "platform/animation/Clip.h"
#include "platform/animation/ClipPlayer.h"

DESCRIBE(CRoomTrapFinalPoint, CRoomPoint)
    FIELDS(anim, rebind, blend)
END

void CRoomTrapFinalPoint::OnCreate() {
    if (anim)
        anim->SetEnabled(false);
}

void CRoomTrapFinalPoint::SetActive(bool state) { StartRoutine(PlayAnim(state ? rebind : blend)); }

Routine CRoomTrapFinalPoint::PlayAnim(Ref<Clip> clip) {
    if (!clip || !anim)
        co_return;
    anim->SetEnabled(true);
    anim->Play(clip->ShortName());
    anim->Apply(); // its first picture counts at once
    co_await Seconds(clip->Length());
    if (anim)
        anim->SetEnabled(false);
}
