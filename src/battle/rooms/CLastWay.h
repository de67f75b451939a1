#pragma once
#include "engine/CExtendedBehaviour.h"

class CRoomControllerBase;

// What follows the fall of a run's last boss: the world holds its breath, and the hall grows light. When nobody is left
// in it, candle after candle shows the way out. Its parts stand as they are seen from the exit, and go on in their
// order.
class CLastWay final : public CExtendedBehaviour {
    DESCRIBED(CLastWay)

public:
    static void Prepare(); // while its hall is being entered
    static void OpenIn(CRoomControllerBase& hall);

protected:
    void OnStart() override { StartRoutine(Kindle()); }
    void OnDestroy() override;

private:
    Routine Kindle();

    // authored
    float pace = 0.3f;   // of the world while it holds its breath
    float breath = 1.2f; // seconds of the player's time
    float apart = 0.3f;  // seconds from candle to candle

    Ref<CRoomControllerBase> hall;
};
