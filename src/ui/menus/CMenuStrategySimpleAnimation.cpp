/*
 * Drives a ClipPlayer with a single clip whose direction decides between opening and closing. Each
 * start passes a speed and a start time to Play, and the end is recognized from the clip's time: 1
 * for open, 0 for closed.
 */
#include "ui/menus/CMenuStrategySimpleAnimation.h"
#include "platform/animation/ClipPlayer.h"
#include "ui/menus/CMenuBase.h"

DESCRIBE(CMenuStrategySimpleAnimation, CMenuStrategyBase)
    FIELDS(animStateName)
END

// Without a ClipPlayer the menu opens and closes immediately.
bool CMenuStrategySimpleAnimation::IsOpened() const { return !anim || anim->State(animStateName).time >= 1; }
bool CMenuStrategySimpleAnimation::IsClosed() const { return !anim || anim->State(animStateName).time <= 0; }

void CMenuStrategySimpleAnimation::Validate(CMenuBase& menu) const {
    if (!menu.Get<ClipPlayer>())
        menu.GetObject().Add<ClipPlayer>();
}

void CMenuStrategySimpleAnimation::Play(float speed, float normalizedTime) {
    if (!anim)
        return;
    anim->SetEnabled(true);
    anim->Play(animStateName);
    ClipState& state = anim->State(animStateName);
    state.speed = speed;
    state.time = normalizedTime;
    // IsOpened and IsClosed wait for a time of 1 or 0, so the clip must hold its end and not wrap
    // around.
    state.wrap = WrapKind::Hold;
    anim->Apply();
}

void CMenuStrategySimpleAnimation::OnStartOpening(CMenuBase& menu) {
    anim = menu.Get<ClipPlayer>();
    Play(1, 0);
}
void CMenuStrategySimpleAnimation::OnStopOpening(CMenuBase&) {
    if (!anim)
        return;
    anim->Stop();
    anim->SetEnabled(false);
}
void CMenuStrategySimpleAnimation::OnStartClosing(CMenuBase&) { Play(-1, 1); }
void CMenuStrategySimpleAnimation::OnStopClosing(CMenuBase&) {
    if (anim)
        anim->SetEnabled(false);
}
void CMenuStrategySimpleAnimation::OpenRaw(CMenuBase& menu) {
    anim = menu.Get<ClipPlayer>();
    // Play applies the end pose at once, so the player can be switched off in the same call.
    Play(1, 1);
    OnStopOpening(menu);
}
