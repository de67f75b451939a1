#pragma once
#include "data/ids/EBoosterEffectType.h"
#include "data/ids/EBoosterId.h"

// Raises an income for a while.
struct CBoosterItem {
    EBoosterId Id;
    EBoosterEffectType EffectType;
    int Duration; // seconds
    float Effect; // 0.3 is 30 % more
    int HardCurrencyCost;
    bool OnlyPerVideo; // for watching an ad
    bool CanBeFreeBooster;
};
