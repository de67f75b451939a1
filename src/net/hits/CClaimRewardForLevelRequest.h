/*
 * Defines the message pair for account level rewards. It is built like the pair for chapter
 * milestones, with the same response data, but the id is an ERewardForLevel, so the compiler
 * rejects an id of the other kind.
 */
#pragma once
#include "data/ids/ERewardForLevel.h"
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportReward.h"
#include "net/records/CTransportRewardData.h"
#include "net/records/CTransportRewardsProgress.h"
#include "net/wire/CHitBase.h"

// Collects the reward for an account level.
class CClaimRewardForLevelRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimRewardForLevelRequest)

public:
    CClaimRewardForLevelRequest() : CHitRequestTokenBased(EHit::ClaimRewardForLevelRequest) {}
    explicit CClaimRewardForLevelRequest(ERewardForLevel newId) : CClaimRewardForLevelRequest() { id = newId; }

    // Stays None in a default-built request, so set it before sending.
    ERewardForLevel id = ERewardForLevel::None;
};

class CClaimRewardForLevelResponse final : public CHitResponseBase {
    DESCRIBED(CClaimRewardForLevelResponse)

public:
    CClaimRewardForLevelResponse() : CHitResponseBase(EHit::ClaimRewardForLevelResponse) {}

    CTransportRewardData newData;
    std::optional<CTransportAnalyticsData> analyticsData;
    // Check that it has a value before opening a crate for the player.
    std::optional<CTransportReward> chestData; // if the reward includes a crate
    CTransportRewardsProgress progress;
    CTransportActiveQuestsComplement currentQuests;
};
