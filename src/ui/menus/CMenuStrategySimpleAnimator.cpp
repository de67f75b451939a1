/*
 * Opens and closes a menu with one animator state, played in either direction. Play sets the
 * direction through a float parameter and starts the state, and the state's time then shows
 * whether the end has been reached. The stop hooks disable the animator, so Play has to enable it
 * again.
 */
#include "ui/menus/CMenuStrategySimpleAnimator.h"
#include "platform/animation/Animator.h"
#include "ui/menus/CMenuBase.h"

DESCRIBE(CMenuStrategySimpleAnimator, CMenuStrategyBase)
    FIELDS(AnimStateName)
END

void CMenuStrategySimpleAnimator::OnLoad() { animStateHash = Hash(AnimStateName); }

// Without an animator the menu opens and closes immediately.
bool CMenuStrategySimpleAnimator::IsOpened() const { return !anim || anim->Now().time >= 1; }
bool CMenuStrategySimpleAnimator::IsClosed() const { return !anim || anim->Now().time <= 0; }

void CMenuStrategySimpleAnimator::Validate(CMenuBase& menu) const {
    if (!menu.Get<Animator>())
        menu.GetObject().Add<Animator>();
}
std::string CMenuStrategySimpleAnimator::GetAnimatorMissingState(std::string_view state) {
    return "V animátoru není state " + std::string(state);
}

void CMenuStrategySimpleAnimator::Play(float speed, float normalizedTime, float advance) {
    if (!anim)
        return;
    anim->SetEnabled(true);
    // The animator must take the state's speed from this parameter, or closing would not run
    // backwards.
    anim->SetFloat(speedMultiplicatorHash, speed);
    anim->Play(animStateHash, 0, normalizedTime);
    anim->Advance(advance);
}

void CMenuStrategySimpleAnimator::OnStartOpening(CMenuBase& menu) {
    anim = menu.Get<Animator>();
    Play(1, 0, 0);
}
void CMenuStrategySimpleAnimator::OnStopOpening(CMenuBase&) {
    if (anim)
        anim->SetEnabled(false);
}
void CMenuStrategySimpleAnimator::OnStartClosing(CMenuBase&) {
    if (!anim)
        return;
    AnimatorState now = anim->Now();
    // An opening interrupted at 0.4 is played backwards from 0.4; if another state is current,
    // closing starts from the end at 1.
    Play(-1, now.state == animStateHash ? now.time : 1, 1);
}
void CMenuStrategySimpleAnimator::OnStopClosing(CMenuBase& menu) { OnStopOpening(menu); }

void CMenuStrategySimpleAnimator::OpenRaw(CMenuBase& menu) {
    anim = menu.Get<Animator>();
    Play(1, 1, 0);
    OnStopOpening(menu);
}
