#pragma once
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportActualDynamicData.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportSpecialOffer.h"
#include "net/wire/CHitBase.h"

// Reports that the player has seen a reward, which credits it. Sent before all other waiting requests.
class CRewardSeenRequest final : public CHitRequestTokenBased {
    DESCRIBED(CRewardSeenRequest)

public:
    CRewardSeenRequest() : CHitRequestTokenBased(EHit::RewardSeenRequest) {}
    CRewardSeenRequest(std::string newRewardGuid, bool newBonusItemClaimed) : CRewardSeenRequest() {
        rewardGuid = std::move(newRewardGuid);
        bonusItemClaimed = newBonusItemClaimed;
    }

    std::string rewardGuid;
    bool bonusItemClaimed = false; // the player also gets the bonus item
};

class CRewardSeenResponse final : public CHitResponseBase {
    DESCRIBED(CRewardSeenResponse)

public:
    CRewardSeenResponse() : CHitResponseBase(EHit::RewardSeenResponse) {}

    CTransportActualDynamicData newData;
    std::optional<CTransportAnalyticsData> analyticsData;
    std::vector<CTransportSpecialOffer> avalibleSpecialOffers;
    CTransportActiveQuestsComplement currentQuests;
};
