#pragma once
#include "engine/CExtendedBehaviour.h"

class CRoomControllerBase;

// After the last boss of a run has died: slow motion, then the room gets brighter. When no enemy is left, candles light
// up one after the other and show the exit. The candles are its children, placed relative to the exit; they light up in
// their order.
class CVictorySequence final : public CExtendedBehaviour {
    DESCRIBED(CVictorySequence)

public:
    static void Prepare(); // called when the hero enters the room
    static void StartIn(CRoomControllerBase& room);

protected:
    void OnStart() override { StartRoutine(Play()); }
    void OnDestroy() override;

private:
    Routine Play();

    // authored
    float timeScale = 0.3f;         // during the slow motion
    float slowMotionSeconds = 1.2f; // in real time
    float candleInterval = 0.3f;    // seconds

    Ref<CRoomControllerBase> room;
};
