/*
 * Daily deals whose constructor fills the tables of the base class.
 */
#pragma once
#include "data/CConfigStaticDailyDealsBase.h"

class CConfigStaticDailyDeals final : public CConfigStaticDailyDealsBase {
public:
    CConfigStaticDailyDeals();
};
