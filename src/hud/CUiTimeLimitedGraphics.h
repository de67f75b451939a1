#pragma once
#include "data/ids/EArenaEvent.h"
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviour.h"

class CTweener;
class Text;

// The clock of a run with a time limit, and the panel that appears when it runs out.
class CUiTimeLimitedGraphics final : public CExtendedBehaviour {
    DESCRIBED(CUiTimeLimitedGraphics)

public:
    static constexpr int LAST_SECONDS_ANIMATION = 10;

    void Init(EArenaEvent event);
    void RefreshTime(float seconds);
    void ShowEndGraphics(); // also ends the run

private:
    void SetTime(int minutes, int seconds);

    // authored
    Ref<Text> timerText;
    Ref<CTweener> tweener; // optional; pulses in the last seconds
    Ref<SceneObject> timeLimitedEndGraphics;
    Ref<CTweener> endGraphicsTweener;

    int timeMinutes = -1;
    int timeSeconds = -1;
    bool endGraphicsLoaded = false;
    CBlockers::Hold missionEnd, time;
};
