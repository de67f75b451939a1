/*
 * Daily rewards whose constructor fills the lists of the base class.
 */
#pragma once
#include "data/CConfigStaticDailyRewardsBase.h"

class CConfigStaticDailyRewards final : public CConfigStaticDailyRewardsBase {
public:
    CConfigStaticDailyRewards();
};
