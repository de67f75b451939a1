#pragma once
#include "data/ids/EServerCurrencyModificationSource.h"
#include "platform/core/Describe.h"

enum class ECurrencyType : int32_t;

// One change of a currency.
struct SModifiedCurrency {
    DESCRIBED(SModifiedCurrency)
    ECurrencyType Currency = {};
    int CurrencyDiff = 0; // negative for a payment
    EServerCurrencyModificationSource ModificationSource = EServerCurrencyModificationSource::None;
};

// What an action did to the currencies.
struct CTransportAnalyticsData {
    DESCRIBED(CTransportAnalyticsData)
    std::vector<SModifiedCurrency> records;
};
