#pragma once
#include "data/ids/EAdType.h"
#include "platform/core/OrderedMap.h"
#include <vector>

struct CAdConfig {
    int maxDailyCount;         // -1: as many as you like
    int delayBetweenAdsInSecs; // -1: none
};

// How often an ad may be watched for a reward.
class CAdsController {
public:
    CAdsController();

    const CAdConfig* operator[](EAdType type) const { return db.Find(type); }

    OrderedMap<EAdType, CAdConfig> db;
    std::vector<EAdType> allAdTypes;
};
