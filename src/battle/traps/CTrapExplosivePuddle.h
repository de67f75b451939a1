#pragma once
#include "battle/traps/CTrapExplosive.h"

class Clip;

// A mine that looks like a puddle. One that nobody has touched dries up when the room is done.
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
