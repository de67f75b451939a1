#pragma once
#include "battle/traps/CTrapExplosive.h"

class Clip;

// A mine that looks like a puddle. If it wasn't triggered, it dries up when the room is completed.
class CTrapExplosivePuddle final : public CTrapExplosive {
    DESCRIBED(CTrapExplosivePuddle)

public:
    void OnRoomActivate(bool state) override;
    void OnRoomComplete() override;

private:
    // authored
    Ref<ClipPlayer> blendOutAnim;
    Ref<Clip> blendOutClip, rebindClip;
};
