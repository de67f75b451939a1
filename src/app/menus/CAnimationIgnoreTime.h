#pragma once
#include "engine/CExtendedBehaviour.h"

class ClipPlayer;

// Plays the animation of its object during a pause, too.
class CAnimationIgnoreTime final : public CExtendedBehaviour {
    DESCRIBED(CAnimationIgnoreTime)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Ref<ClipPlayer> anim;
};
