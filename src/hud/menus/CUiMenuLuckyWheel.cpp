#include "hud/menus/CUiMenuLuckyWheel.h"

DESCRIBE(CUiMenuLuckyWheel, CMenuIngameBase)
END
void CUiMenuLuckyWheel::InitWheel(std::vector<SLuckyWheelReward>, std::function<void()>, bool, bool) {}
