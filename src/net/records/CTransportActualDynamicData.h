#pragma once
#include "platform/core/Describe.h"

// New totals after a request. All fields are valid.
struct CTransportActualDynamicData {
    DESCRIBED(CTransportActualDynamicData)
    int softCurrency = 0;
    int hardCurrency = 0;
    int freePerkPoints = 0;
    int freeSkillPoints = 0;
    int energy = 0;
    int holyWater = 0;
    int lastSeenLevel = 0;
    int luckyWheelSpins = 0;
};
