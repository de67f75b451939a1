#pragma once
#include "engine/scene/CAnimationPlayRandomBase.h"

// Sets a random id whenever its state or state machine is entered or left.
class CAnimationPlayRandom final : public CAnimationPlayRandomBase {
    DESCRIBED(CAnimationPlayRandom)

public:
    void OnStateEnter(Animator& animator, int) override { SetRandom(animator); }
    void OnStateLeave(Animator& animator, int) override { SetRandom(animator); }
    void OnMachineEnter(Animator& animator, int) override { SetRandom(animator); }
    void OnMachineLeave(Animator& animator, int) override { SetRandom(animator); }

private:
    void SetRandom(Animator& animator);
};
