/*
 * Asks for a number of upgrades of one item, and the reply brings the item's record, two currency
 * values and the changed quests.
 */
#pragma once
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/STransportItem.h"
#include "net/wire/CHitBase.h"

// Declared with its underlying type, which is enough to store the id by value.
enum class EItemId : int32_t;

// Raises an item by one or more levels.
class CUpgradeItemRequest final : public CHitRequestTokenBased {
    DESCRIBED(CUpgradeItemRequest)

public:
    CUpgradeItemRequest() : CHitRequestTokenBased(EHit::UpgradeItemRequest) {}
    CUpgradeItemRequest(EItemId newItemId, int newUpgradesCount) : CUpgradeItemRequest() {
        itemId = newItemId;
        upgradesCount = newUpgradesCount;
    }

    EItemId itemId = {};
    int upgradesCount = 0;
};

class CUpgradeItemResponse final : public CHitResponseBase {
    DESCRIBED(CUpgradeItemResponse)

public:
    CUpgradeItemResponse() : CHitResponseBase(EHit::UpgradeItemResponse) {}

    STransportItem item;
    int actualSoftCurrency = 0;
    int actualHardCurrency = 0;
    CTransportActiveQuestsComplement currentQuests;
    // Holds signed differences, so a price appears as a negative CurrencyDiff. An absent value is
    // distinct from a present one with no records.
    std::optional<CTransportAnalyticsData> analyticsData;
};
