/*
 * Defines the message pair for chapter milestone rewards. The request names the milestone by its
 * ERewardForRoom id. The response returns the reward data, the progress and the quest changes, and
 * a crate travels separately in an optional.
 */
#pragma once
#include "data/ids/ERewardForRoom.h"
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportReward.h"
#include "net/records/CTransportRewardData.h"
#include "net/records/CTransportRewardsProgress.h"
#include "net/wire/CHitBase.h"

// Collects the reward for a milestone in a chapter.
class CClaimRewardForChapterRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimRewardForChapterRequest)

public:
    CClaimRewardForChapterRequest() : CHitRequestTokenBased(EHit::ClaimRewardForChapterRequest) {}
    // Delegates to set the EHit value, then replaces the None id.
    explicit CClaimRewardForChapterRequest(ERewardForRoom newId) : CClaimRewardForChapterRequest() { id = newId; }

    ERewardForRoom id = ERewardForRoom::None;
};

class CClaimRewardForChapterResponse final : public CHitResponseBase {
    DESCRIBED(CClaimRewardForChapterResponse)

public:
    CClaimRewardForChapterResponse() : CHitResponseBase(EHit::ClaimRewardForChapterResponse) {}

    // Test this before reading it: an empty optional means no crate, whereas newData is present in
    // each response.
    std::optional<CTransportReward> chestData; // if the reward includes a crate
    std::optional<CTransportAnalyticsData> analyticsData;
    CTransportRewardData newData;
    CTransportRewardsProgress progress;
    CTransportActiveQuestsComplement currentQuests;
};
