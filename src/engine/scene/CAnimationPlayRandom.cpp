/*
 * Draws an id and writes it to an integer parameter of the animator. Without ids, the parameter
 * keeps its value.
 */
#include "engine/scene/CAnimationPlayRandom.h"
#include "platform/animation/Animator.h"

DESCRIBE(CAnimationPlayRandom, CAnimationPlayRandomBase)
END

void CAnimationPlayRandom::SetRandom(Animator& animator) {
    // Draw() must run before parameterHash is read, because its first call computes the hash.
    if (auto id = Draw())
        animator.SetInt(parameterHash, *id);
}
