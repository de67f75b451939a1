#pragma once
#include "engine/CExtendedBehaviour.h"

// What follows the last fall of a run: the world holds its breath, the hall grows light, and candle after candle shows
// the way out. Its parts stand as they are seen from the exit, and go on in their order.
class CLastWay final : public CExtendedBehaviour {
    DESCRIBED(CLastWay)

public:
    static void OpenTo(Vec3 exit);

protected:
    void OnStart() override { StartRoutine(Kindle()); }
    void OnDestroy() override;

private:
    Routine Kindle();

    // authored
    float pace = 0.3f;   // of the world while it holds its breath
    float breath = 1.2f; // seconds of the player's time
    float apart = 0.3f;  // seconds from candle to candle
};
