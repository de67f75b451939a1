#pragma once
#include "data/ids/EServerCurrencyModificationSource.h"
#include "platform/core/Describe.h"

enum class ECurrencyType : int32_t;

// A change of one currency.
struct SModifiedCurrency {
    DESCRIBED(SModifiedCurrency)
    ECurrencyType Currency = {};
    int CurrencyDiff = 0; // negative: paid
    EServerCurrencyModificationSource ModificationSource = EServerCurrencyModificationSource::None;
};

// The currency changes made by a request.
struct CTransportAnalyticsData {
    DESCRIBED(CTransportAnalyticsData)
    std::vector<SModifiedCurrency> records;
};
