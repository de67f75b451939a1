/*
 * Defines the message pair for the ad reward during an item upgrade. The request names the item
 * and the kind of reward, and the response returns the item, a soft currency value and quest
 * changes.
 */
#pragma once
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/STransportItem.h"
#include "net/wire/CHitBase.h"

// The fixed underlying type lets the request hold an EItemId without including its header. Code
// that needs a named item must include that header itself.
enum class EItemId : int32_t;

// Collects the reward for an ad watched while upgrading an item.
class CHitUseItemUpgradeAdRequest final : public CHitRequestTokenBased {
    DESCRIBED(CHitUseItemUpgradeAdRequest)

public:
    CHitUseItemUpgradeAdRequest() : CHitRequestTokenBased(EHit::UseItemUpgradeAdRequest) {}
    CHitUseItemUpgradeAdRequest(bool newIsCurrencyRequest, EItemId newItemId) : CHitUseItemUpgradeAdRequest() {
        isCurrencyRequest = newIsCurrencyRequest;
        itemId = newItemId;
    }

    bool isCurrencyRequest = false; // silver instead of a part
    EItemId itemId = {};
};

class CHitUseItemUpgradeAdResponse final : public CHitResponseBase {
    DESCRIBED(CHitUseItemUpgradeAdResponse)

public:
    CHitUseItemUpgradeAdResponse() : CHitResponseBase(EHit::UseItemUpgradeAdResponse) {}

    STransportItem item;
    int actualSoftCurrency = 0;
    CTransportActiveQuestsComplement currentQuests;
    std::optional<CTransportAnalyticsData> analyticsData;
};
