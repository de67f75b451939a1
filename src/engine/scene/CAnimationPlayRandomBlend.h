#pragma once
#include "engine/scene/CAnimationPlayRandomBase.h"

// Varies a blended animation: a new place in the row of clips whenever its state is entered.
class CAnimationPlayRandomBlend final : public CAnimationPlayRandomBase {
    DESCRIBED(CAnimationPlayRandomBlend)

public:
    void OnStateEnter(Animator& animator, int layer) override;
};
