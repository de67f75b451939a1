/*
 * Opens and closes a menu with two animator states. OnLoad hashes their names, the start hooks
 * start a state, HasPlayed tells when it is over, and the stop hooks switch the animator off.
 * Closing relies on the animator found by OnStartOpening or OpenRaw.
 */
#include "ui/menus/CMenuStrategyComplexAnimator.h"
#include "platform/animation/Animator.h"
#include "ui/menus/CMenuBase.h"
#include "ui/menus/CMenuStrategySimpleAnimator.h"

DESCRIBE(CMenuStrategyComplexAnimator, CMenuStrategyBase)
    FIELDS(ClosingStateName, OpeningStateName)
END

void CMenuStrategyComplexAnimator::OnLoad() {
    closingStateHash = Hash(ClosingStateName);
    openingStateHash = Hash(OpeningStateName);
}

// Without an animator the menu opens and closes immediately.
bool CMenuStrategyComplexAnimator::HasPlayed(int state) const {
    if (!anim)
        return true;
    AnimatorState now = anim->Now();
    // The state is compared too, because a finished opening must not count as a finished closing.
    return now.state == state && now.time >= 1;
}

void CMenuStrategyComplexAnimator::Validate(CMenuBase& menu) const {
    if (!menu.Get<Animator>())
        menu.GetObject().Add<Animator>();
}
std::string CMenuStrategyComplexAnimator::GetAnimatorMissingState(std::string_view state) {
    return CMenuStrategySimpleAnimator::GetAnimatorMissingState(state);
}

void CMenuStrategyComplexAnimator::PlayAfter(int opposite, int state) {
    if (!anim)
        return;
    anim->SetEnabled(true);
    AnimatorState now = anim->Now();
    // Mirrors the progress: a closing interrupted at 0.3 makes the opening start at 0.7. A
    // finished one is clamped to 1 and gives 0, and so does any other state.
    float start = now.state == opposite ? 1 - Clamp01(now.time) : 0;
    anim->Play(state, 0, start);
    anim->Advance(start);
}

void CMenuStrategyComplexAnimator::OnStartOpening(CMenuBase& menu) {
    anim = menu.Get<Animator>();
    PlayAfter(closingStateHash, openingStateHash);
}
void CMenuStrategyComplexAnimator::OnStopOpening(CMenuBase&) {
    if (anim)
        anim->SetEnabled(false);
}
void CMenuStrategyComplexAnimator::OnStartClosing(CMenuBase&) { PlayAfter(openingStateHash, closingStateHash); }
void CMenuStrategyComplexAnimator::OnStopClosing(CMenuBase& menu) { OnStopOpening(menu); }

void CMenuStrategyComplexAnimator::OpenRaw(CMenuBase& menu) {
    anim = menu.Get<Animator>();
    if (!anim)
        return;
    anim->SetEnabled(true);
    anim->Play(openingStateHash, 0, 1);
    anim->Advance(1);
    anim->SetEnabled(false);
}
