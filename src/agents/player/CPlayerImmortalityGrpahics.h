#pragma once
#include "engine/CExtendedBehaviour.h"

class Clip;
class ClipPlayer;

// The aura that says: he can't be hurt now. Its last clip warns that this is about to end.
class CPlayerImmortalityGrpahics final : public CExtendedBehaviour {
    DESCRIBED(CPlayerImmortalityGrpahics)

public:
    void Init();
    void SetActive(bool state);
    void SetWillDeactivate();

private:
    void Play(Clip* clip);

    // authored
    Ref<ClipPlayer> anim;
    Ref<Clip> startClip, idleClip, endClip;

    bool isActive = false;
};
