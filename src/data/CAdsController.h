/*
 * Holds a daily limit and a waiting time for each ad type, both set by the constructor.
 */
#pragma once
#include "data/ids/EAdType.h"
#include "platform/core/OrderedMap.h"
#include <vector>

struct CAdConfig {
    int maxDailyCount;         // -1: unlimited
    int delayBetweenAdsInSecs; // -1: none
};

// Limits of ads that give rewards.
class CAdsController {
public:
    CAdsController();

    // Null for a type without an entry.
    const CAdConfig* operator[](EAdType type) const { return db.Find(type); }

    OrderedMap<EAdType, CAdConfig> db;
    std::vector<EAdType> allAdTypes;
};
