#pragma once
#include "engine/scene/CAnimationPlayRandomBase.h"

// Blends to a random clip whenever its state is entered.
class CAnimationPlayRandomBlend final : public CAnimationPlayRandomBase {
    DESCRIBED(CAnimationPlayRandomBlend)

public:
    void OnStateEnter(Animator& animator, int layer) override;
};
