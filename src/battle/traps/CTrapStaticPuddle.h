#pragma once
#include "battle/traps/CTrapStatic.h"

class Clip;

// A puddle that dries up when the room is completed.
class CTrapStaticPuddle final : public CTrapStatic {
    DESCRIBED(CTrapStaticPuddle)

public:
    void OnRoomActivate(bool state) override;
    void OnRoomComplete() override;

private:
    // authored
    Ref<ClipPlayer> blendOutAnim;
    Ref<Clip> rebindClip, blendOutClip;
};
