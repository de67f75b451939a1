#pragma once
#include "battle/CLevelController.h"

// The tutorial run: a chapter whose second room is always the first fight. It also measures the frame rate.
class CTutorialIngameController final : public CLevelController {
    DESCRIBED(CTutorialIngameController)

public:
    void Init() override;
    ERoomType GetRoomTypeAt(int round) override;
    float AverageFPS = 0; // average since round 3; 0 before

protected:
    void OnUpdate() override;
    void OnPause(bool paused) override;

private:
    Routine SendFirstLoadingTime();

    int qty = 0; // number of frames in the average
    float pauseTime = 0;
};
