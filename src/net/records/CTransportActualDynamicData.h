#pragma once
#include "platform/core/Describe.h"

// The totals that change often, after an action. All of them count.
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
