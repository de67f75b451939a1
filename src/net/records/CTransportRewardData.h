/*
 * Defines what a reward grants: currency amounts, ids of champions and boosters, special offers,
 * and items together with the outcome of adding their parts.
 */
#pragma once
#include "data/ids/EBoosterId.h"
#include "data/ids/EChampionId.h"
#include "net/records/CTransportSpecialOffer.h"
#include "net/records/STransportItemReward.h"
#include "platform/core/Describe.h"

enum class EItemId : int32_t;

// An item in a reward.
struct CTransportRewardItem {
    DESCRIBED(CTransportRewardItem)
    EItemId itemId = {};
    STransportItemReward transportItemReward;
};

// Contents of a reward.
struct CTransportRewardData {
    DESCRIBED(CTransportRewardData)
    int softCurrency = 0;
    int hardCurrency = 0;
    int goldenSafeCurrency = 0;
    int energy = 0;
    int holyWater = 0;
    int luckyWheelSpins = 0;
    std::vector<EChampionId> champions;
    std::vector<EBoosterId> boosters;
    std::vector<CTransportRewardItem> rewards;
    // Empty means that there is no bonus, which differs from an item with default values.
    std::optional<CTransportRewardItem> bonusItem; // for watching an ad
    std::vector<CTransportSpecialOffer> avalibleSpecialOffers;
};
