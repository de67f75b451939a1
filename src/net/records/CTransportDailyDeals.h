#pragma once
#include "platform/core/Describe.h"

enum class EItemId : int32_t;

// Parts of an item in a deal.
struct STransportDailyDealItem {
    DESCRIBED(STransportDailyDealItem)
    EItemId id = {};
    int count = 0;
};

struct CTransportDailyDeal {
    DESCRIBED(CTransportDailyDeal)
    std::string guid;
    int boughtsCount = 0;
    int softCurrencyPrice = 0;
    int hardCurrencyPrice = 0;
    int hardCurrencyBonus = 0;
    int softCurrencyBonus = 0;
    std::vector<STransportDailyDealItem> items;
};

// The deals of the day.
struct CTransportDailyDeals {
    DESCRIBED(CTransportDailyDeals)
    int64_t validUntil = 0;
    std::vector<CTransportDailyDeal> deals;
};
