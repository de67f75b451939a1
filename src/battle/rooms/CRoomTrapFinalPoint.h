#pragma once
#include "battle/rooms/CRoomPoint.h"

class Clip;
class ClipPlayer;

// The goal of a trap room.
class CRoomTrapFinalPoint final : public CRoomPoint {
    DESCRIBED(CRoomTrapFinalPoint)

public:
    void SetActive(bool state); // false: reached, so it fades out

protected:
    void OnCreate() override;

private:
    Routine PlayAnim(Ref<Clip> clip);

    // authored
    Ref<ClipPlayer> anim;
    Ref<Clip> rebind, blend;
};
