/*
 * Describes the fields of the hits that buy, upgrade or collect something: products, skills, daily
 * deals, items, champions, boosters, chests and the offerwall. Each request is followed by its
 * reply, and both name their base class, so a hit without fields of its own is still tied to the
 * right base. EItemId.h brings the enumerators, which CUpgradeItemRequest.h leaves out when it
 * declares the enum.
 */
#include "data/ids/EItemId.h"
#include "net/hits/CActivateBoosterRequest.h"
#include "net/hits/CBuyChampionRequest.h"
#include "net/hits/CBuyDailyDealRequest.h"
#include "net/hits/CBuySkillsAndPerskRequest.h"
#include "net/hits/CClaimAdRewardChestRequest.h"
#include "net/hits/CClaimFreeChestRequest.h"
#include "net/hits/CGetCrateForScrapRequest.h"
#include "net/hits/CHitUseItemUpgradeAdRequest.h"
#include "net/hits/COfferwallClaimRequest.h"
#include "net/hits/CUpgradeChampionRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/hits/CValidatePurchaseEnergyForAdRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"

// The same kind of data goes by several names, so check the reply's class before copying a list.
// The changed quests, a CTransportActiveQuestsComplement, are modificatedQuests in
// CValidatePurchaseResponse, currentQuests in CUpgradeItemResponse and quests in
// CUpgradeChampionResponse. Order varies too: CBuySkillsAndPerskRequest lists skills before perks,
// and its reply lists perks first. Not every reply reports currency changes; the one for an energy
// ad, for example, has no analyticsData.
DESCRIBE(CValidatePurchaseRequest, CHitRequestTokenBased)
    FIELDS(productId, storeId, token, allowFirstPurchaseModificator)
END
DESCRIBE(CValidatePurchaseResponse, CHitResponseBase)
    FIELDS(rewards, analyticsData, remainingAds, modificatedQuests, lastEnergyTickTime)
END

DESCRIBE(CValidatePurchaseEnergyForAdRequest, CHitRequestTokenBased)
END
DESCRIBE(CValidatePurchaseEnergyForAdResponse, CHitResponseBase)
    FIELDS(newEnergy, modificatedQuests, remainingAds)
END

DESCRIBE(CBuySkillsAndPerskRequest, CHitRequestTokenBased)
    FIELDS(skills, perks)
END
DESCRIBE(CBuySkillsAndPerskResponse, CHitResponseBase)
    FIELDS(perks, skills, actualSoftCrrency, analyticsData, lastEnergyTickTime)
END

DESCRIBE(CBuyDailyDealRequest, CHitRequestTokenBased)
    FIELDS(guid)
END
DESCRIBE(CBuyDailyDealResponse, CHitResponseBase)
    FIELDS(newData, analyticsData, compensation, newItemsData, questsData)
END

DESCRIBE(CUpgradeItemRequest, CHitRequestTokenBased)
    FIELDS(itemId, upgradesCount)
END
DESCRIBE(CUpgradeItemResponse, CHitResponseBase)
    FIELDS(item, actualSoftCurrency, actualHardCurrency, currentQuests, analyticsData)
END

DESCRIBE(CHitUseItemUpgradeAdRequest, CHitRequestTokenBased)
    FIELDS(isCurrencyRequest, itemId)
END
DESCRIBE(CHitUseItemUpgradeAdResponse, CHitResponseBase)
    FIELDS(item, actualSoftCurrency, currentQuests, analyticsData)
END

DESCRIBE(CUpgradeChampionRequest, CHitRequestTokenBased)
    FIELDS(id, levelsCount)
END
DESCRIBE(CUpgradeChampionResponse, CHitResponseBase)
    FIELDS(newData, analyticsData, quests, softCurrency, holyWater)
END

DESCRIBE(CBuyChampionRequest, CHitRequestTokenBased)
    FIELDS(id, storeId, purchasePayload)
END
DESCRIBE(CBuyChampionResponse, CHitResponseBase)
    FIELDS(newData, analyticsData, softCurrency, hardCurrency)
END

DESCRIBE(CActivateBoosterRequest, CHitRequestTokenBased)
    FIELDS(boostId, claimType)
END
DESCRIBE(CActivateBoosterResponse, CHitResponseBase)
    FIELDS(newHardCurrency, modificatedBooster, freeBooster, modificatedQuests, analyticsData)
END

DESCRIBE(CGetCrateForScrapRequest, CHitRequestTokenBased)
END
DESCRIBE(CGetCrateForScrapResponse, CHitResponseBase)
    FIELDS(newScrap, newLootCrateIndex, reward)
END

DESCRIBE(CClaimFreeChestRequest, CHitRequestTokenBased)
END
DESCRIBE(CClaimFreeChestResponse, CHitResponseBase)
    FIELDS(nextFreeChestTime, reward)
END

DESCRIBE(CClaimAdRewardChestRequest, CHitRequestTokenBased)
END
DESCRIBE(CClaimAdRewardChestResponse, CHitResponseBase)
    FIELDS(reward, quests, remainingAds)
END

DESCRIBE(COfferwallClaimRequest, CHitRequestTokenBased)
    FIELDS(eventId, rewardMultiplicator)
END
DESCRIBE(COfferwallClaimResponse, CHitResponseBase)
    FIELDS(analyticsData, newHardCurrencyValue, newOfferwallData)
END
