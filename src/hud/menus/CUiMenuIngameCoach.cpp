#include "hud/menus/CUiMenuIngameCoach.h"

DESCRIBE(CUiMenuIngameCoach, CMenuIngameBase)
END
void CUiMenuIngameCoach::InitOpening(ECoachRewardType, std::function<void()>) {}
