#pragma once
#include "hud/menus/CMenuIngameBase.h"
#include "hud/menus/SLuckyWheelReward.h"

// The wheel that a beaten boss leaves behind.
class CUiMenuLuckyWheel final : public CMenuIngameBase {
    DESCRIBED(CUiMenuLuckyWheel)

public:
    void InitWheel(std::vector<SLuckyWheelReward> pRewards, std::function<void()> pOnCoplete, bool pTurnWheel,
                   bool isReroll);
};
