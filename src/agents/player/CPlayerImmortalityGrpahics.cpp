/*
 * Switches the aura object on and off and plays its clips. While it is on, each late update copies
 * the strength animated by the clips into the outline of the hero's figure.
 */
#include "agents/player/CPlayerImmortalityGrpahics.h"
#include "agents/animation/CChampoionSkin.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Clip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/render/Figure.h"
#include "platform/scene/Transform.h"

DESCRIBE(CPlayerImmortalityGrpahics, CExtendedBehaviour)
    FIELDS(anim, startClip, idleClip, endClip, outline, shown)
    ATTRIBUTES(NEEDED(idleClip))
END

void CPlayerImmortalityGrpahics::Init() { GetObject().SetActive(false); }

void CPlayerImmortalityGrpahics::SetActive(bool state) {
    GetObject().SetActive(state);
    // `isActive` still holds the previous state here. Renewing a visible aura therefore goes to
    // the idle clip, which also replaces a running end clip.
    if (state)
        Play((isActive ? idleClip : startClip).Get());
    isActive = state;
}

void CPlayerImmortalityGrpahics::SetWillDeactivate() { Play(endClip.Get()); }

void CPlayerImmortalityGrpahics::Play(Clip* clip) {
    // SetActive switches the object on before it calls this, or the start clip would be dropped.
    if (!anim || !clip || !GetObject().IsActiveInTree())
        return;
    anim->Play(clip->ShortName());
    if (clip == startClip.Get())
        anim->PlayAfter(idleClip->ShortName());
}

void CPlayerImmortalityGrpahics::OnLateUpdate() { DrawOutline(shown); }
// No late update follows to clear the outline, so it is done here.
void CPlayerImmortalityGrpahics::OnDisable() { DrawOutline(0); }

void CPlayerImmortalityGrpahics::DrawOutline(float strength) {
    // Searched again on each call until a skin with a Figure is found, then kept.
    if (!body)
        if (auto* skin = GetTransform().Root().InChildren<CChampoionSkin>())
            body = dynamic_cast<Figure*>(skin->Rend());
    if (body)
        body->SetOutline({outline.r, outline.g, outline.b, strength});
}
