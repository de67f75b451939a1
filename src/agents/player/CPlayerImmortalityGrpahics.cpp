#include "agents/player/CPlayerImmortalityGrpahics.h"
#include "platform/animation/Clip.h"
#include "platform/animation/ClipPlayer.h"

DESCRIBE(CPlayerImmortalityGrpahics, CExtendedBehaviour)
    FIELDS(anim, startClip, idleClip, endClip)
END

void CPlayerImmortalityGrpahics::Init() { GetObject().SetActive(false); }

void CPlayerImmortalityGrpahics::SetActive(bool state) {
    GetObject().SetActive(state);
    Play((isActive ? idleClip : startClip).Get());
    isActive = state;
}

void CPlayerImmortalityGrpahics::SetWillDeactivate() { Play(endClip.Get()); }

void CPlayerImmortalityGrpahics::Play(Clip* clip) {
    if (anim && clip && GetObject().IsActiveInTree())
        anim->Play(clip->Name());
}
