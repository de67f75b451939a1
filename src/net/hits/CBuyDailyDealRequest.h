/*
 * Defines the message pair for buying a daily deal. The request identifies the deal only by its
 * guid. The response combines updated dynamic data, new items, a compensation and quest changes.
 */
#pragma once
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportActualDynamicData.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/STransportItem.h"
#include "net/records/STransportItemReward.h"
#include "net/wire/CHitBase.h"

class CBuyDailyDealRequest final : public CHitRequestTokenBased {
    DESCRIBED(CBuyDailyDealRequest)

public:
    CBuyDailyDealRequest() : CHitRequestTokenBased(EHit::BuyDailyDealRequest) {}
    /* Takes the string by value and moves it, so a caller that passes a temporary pays for no
       copy. The default constructor leaves the guid empty. */
    explicit CBuyDailyDealRequest(std::string newGuid) : CBuyDailyDealRequest() { guid = std::move(newGuid); }

    std::string guid;
};

class CBuyDailyDealResponse final : public CHitResponseBase {
    DESCRIBED(CBuyDailyDealResponse)

public:
    CBuyDailyDealResponse() : CHitResponseBase(EHit::BuyDailyDealResponse) {}

    CTransportActualDynamicData newData;
    std::optional<CTransportAnalyticsData> analyticsData;
    STransportItemReward compensation;
    std::vector<STransportItem> newItemsData;
    CTransportActiveQuestsComplement questsData;
};
