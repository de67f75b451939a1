#pragma once
#include "battle/CLevelController.h"

// The run that teaches: a chapter whose second room is always the first fight. It also tells how well the game runs on
// this phone.
class CTutorialIngameController final : public CLevelController {
    DESCRIBED(CTutorialIngameController)

public:
    void Init() override;
    ERoomType GetRoomTypeAt(int round) override;
    float AverageFPS = 0; // from round 3 on; the first one is 0

protected:
    void OnUpdate() override;
    void OnPause(bool paused) override;

private:
    Routine SendFirstLoadingTime();

    int qty = 0; // frames in the mean
    float pauseTime = 0;
};
