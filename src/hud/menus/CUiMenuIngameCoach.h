#pragma once
#include "hud/menus/CMenuIngameBase.h"
#include "services/ECoachRewardType.h"

// The coach trains the hero, for gold or for an ad.
class CUiMenuIngameCoach final : public CMenuIngameBase {
    DESCRIBED(CUiMenuIngameCoach)

public:
    void InitOpening(ECoachRewardType reward, std::function<void()> dismiss);
};
