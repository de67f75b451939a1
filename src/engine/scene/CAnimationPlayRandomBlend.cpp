/*
 * Each time the state is entered, draws an id and passes it to the animator as a float, or leaves
 * the parameter alone if nothing was drawn.
 */
#include "engine/scene/CAnimationPlayRandomBlend.h"
#include "platform/animation/Animator.h"

DESCRIBE(CAnimationPlayRandomBlend, CAnimationPlayRandomBase)
END

void CAnimationPlayRandomBlend::OnStateEnter(Animator& animator, int) {
    if (auto id = Draw())
        animator.SetFloat(parameterHash, static_cast<float>(*id));
}
