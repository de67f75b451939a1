#pragma once
#include "data/ids/EBoosterEffectType.h"
#include "data/ids/EBoosterId.h"

// Raises one type of income for some time.
struct CBoosterItem {
    EBoosterId Id;
    EBoosterEffectType EffectType;
    int Duration; // seconds
    float Effect; // 0.3: 30 % more
    int HardCurrencyCost;
    bool OnlyPerVideo; // paid by watching an ad
    bool CanBeFreeBooster;
};
