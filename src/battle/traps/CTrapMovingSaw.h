#pragma once
#include "battle/traps/CTrapMovingPingPong.h"

class Particles;

// A saw blade on a rail. Sinks into the floor when the room is completed.
class CTrapMovingSaw final : public CTrapMovingPingPong {
    DESCRIBED(CTrapMovingSaw)

public:
    void OnRoomInited() override;
    void OnRoomActivate(bool state) override;
    void OnRoomComplete() override;

private:
    Routine PullDown();
    void SetHeight(float height);

    // authored
    Ref<Transform> sawTransform;
    Ref<Particles> particle; // sparks
    float defaultYPos = 0;

    RoutineHandle pullDown;
};
