#pragma once
#include "engine/CExtendedBehaviour.h"

class ClipPlayer;

// Lets the clip beside it go on while game time stands still.
class CAnimationIgnoreTime final : public CExtendedBehaviour {
    DESCRIBED(CAnimationIgnoreTime)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Ref<ClipPlayer> anim;
};
