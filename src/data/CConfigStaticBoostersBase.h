#pragma once
#include "data/CBoosterItem.h"
#include <vector>

class CConfigStaticBoostersBase {
public:
    const CBoosterItem* GetBooster(EBoosterId id) const; // the last one that was added with this id
    void AddBoost(CBoosterItem boost) { boosters.push_back(boost); }

    std::vector<CBoosterItem> boosters;
};
