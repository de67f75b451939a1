/*
 * Describes the records that make up an account, from the large CTransportUserInfo down to single
 * items, perks and slots. Unlike the blocks for hits, these name no base class. Bigger records
 * hold smaller ones: CTransportDailyDeals has a list of CTransportDailyDeal, each of which has a
 * list of STransportDailyDealItem, and each of these levels has its own block. The enum headers
 * supply the enumerators of EChapterId and EItemId, which CTransportChapter.h and
 * CTransportDailyDeals.h declare without listing them. One record, CTransportIngamePurchases, also
 * gets a method that turns its fields into text.
 */
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "data/ids/EQuestId.h"
#include "net/records/CCustomPlayerData.h"
#include "net/records/CGameCenterAuth.h"
#include "net/records/CTransportActiveQuests.h"
#include "net/records/CTransportArenaInfo.h"
#include "net/records/CTransportBattlePassData.h"
#include "net/records/CTransportBoosters.h"
#include "net/records/CTransportChapter.h"
#include "net/records/CTransportCheatUserInfo.h"
#include "net/records/CTransportDailyDeals.h"
#include "net/records/CTransportDailyRewards.h"
#include "net/records/CTransportIngamePurchases.h"
#include "net/records/CTransportOfferwall.h"
#include "net/records/CTransportPlayerProgress.h"
#include "net/records/CTransportQuest.h"
#include "net/records/CTransportRemainingAd.h"
#include "net/records/CTransportRewardsProgress.h"
#include "net/records/CTransportSpecialOffer.h"
#include "net/records/CTransportTreasureJourney.h"
#include "net/records/CTransportUsedEquipment.h"
#include "net/records/CTransportUserInfo.h"
#include "net/records/STransportChampion.h"
#include "net/records/STransportItem.h"
#include "net/records/STransportPerk.h"
#include "net/records/STransportSkill.h"
#include "net/records/STransportSlotInfo.h"
#include "platform/text/Format.h"

// The struct has no members, so its block lists none, but it still goes with the DESCRIBED line in
// the struct. Further down, CTransportCheatUserInfo repeats fourteen names from
// CTransportUserInfo, including the spelling lastSeenlevel, while CTransportActualDynamicData
// declares lastSeenLevel, so a rename has to tell them apart. Capitals matter in
// CTransportTreasureJourney too, which lists CurrentIndex and FinalRewardClaimed. Progress is kept
// differently per record: a champion or a skill has a level, an item also has partsOnCurrentLevel,
// and a perk has just its id.
DESCRIBE(CGameCenterAuth)
END
DESCRIBE(CTransportUsedEquipment)
    FIELDS(slot, item)
END
DESCRIBE(CTransportIngamePurchases)
    FIELDS(boughtAbilitesFromCoach, boughtReshuffles, revivedForCurrency, battleId)
END
DESCRIBE(CTransportUserInfo)
    FIELDS(serverTime, name, identificationId, actualSoftCurrency, actualHardCurrency, freeSkillPoints, freePerkPoints,
           playedGamesCount, scrap, usedNameChanges, holyWater, scrapBoost, realMoneySpendedForIaps, lootCrateIndex,
           lastEnergyTickTime, energyIsFreeUntilTime, nextFreeChestTime, luckyWheelEventExpirationTime,
           remainingLuckyWheelSpins, privacyPolicyStatus, tutorialState, selectedChampion, dailyRewards,
           customPlayerData, churnPredictionState, arenaInfo, offerwall, energy, xpOnCurrentLevel, level, lastSeenlevel,
           trophies, purchaseOffersWithDoubleReward, playerProgress, quests, avalibleSpecialOffers, champions, items,
           remainingAds, perks, skills, chapters, inventorySlots, rewards, battlePass, dailyDeals, progressRewards,
           boosters, treasureJourney)
END
DESCRIBE(CTransportCheatUserInfo)
    FIELDS(name, actualSoftCurrency, actualHardCurrency, freeSkillPoints, freePerkPoints, energy, xpOnCurrentLevel,
           level, lastSeenlevel, playerProgress, champions, items, perks, skills)
END
DESCRIBE(CTransportPlayerProgress)
    FIELDS(maxUnlockedChapter, maxSeenChapter, completedRoomsInChapter)
END
DESCRIBE(CTransportChapter)
    FIELDS(id, heroLevel)
END
DESCRIBE(STransportChampion)
    FIELDS(id, level)
END
DESCRIBE(STransportItem)
    FIELDS(id, level, partsOnCurrentLevel)
END
DESCRIBE(STransportSkill)
    FIELDS(id, level)
END
DESCRIBE(STransportPerk)
    FIELDS(id)
END
DESCRIBE(STransportSlotInfo)
    FIELDS(id, itemId)
END
DESCRIBE(CCustomPlayerData)
    FIELDS(id, value)
END
DESCRIBE(CTransportDailyRewards)
    FIELDS(entryRewardClamedId, nextEntryRewardClaimTime, actualClaimedDay, nextClaimTime)
END
DESCRIBE(CTransportActiveQuests)
    FIELDS(activeQuests, expirationOfDailyQuests, expirationOfWeelkyQuests, expirationOfMonthlyQuests)
END
DESCRIBE(CTransportQuest)
    FIELDS(id, type, guid, progressPoints, targetProgressPoints, isClaimed)
END
DESCRIBE(CTransportSpecialOffer)
    FIELDS(productId, expirationTime)
END
DESCRIBE(CTransportRemainingAd)
    FIELDS(adType, remainingUsesCount, nextUseTime)
END
DESCRIBE(CTransportArenaInfo)
    FIELDS(reward, changePosition, seasonId)
END
DESCRIBE(CTransportOfferwall)
    FIELDS(rewards)
END
DESCRIBE(CTransportOfferwallReward)
    FIELDS(reward, rewardMultiplicator, eventId)
END
DESCRIBE(CTransportBattlePassData)
    FIELDS(premiumEnabled, kills, purchasedBattlePassesCount, unclaimedRewardsCount, battlePassSeasonEndTime)
END
DESCRIBE(CTransportDailyDeals)
    FIELDS(validUntil, deals)
END
DESCRIBE(CTransportDailyDeal)
    FIELDS(guid, boughtsCount, softCurrencyPrice, hardCurrencyPrice, hardCurrencyBonus, softCurrencyBonus, items)
END
DESCRIBE(STransportDailyDealItem)
    FIELDS(id, count)
END
DESCRIBE(CTransportRewardsProgress)
    FIELDS(rewardsForLevel, rewardsForChapters)
END
DESCRIBE(CTransportBoosters)
    FIELDS(boosters, freeBooster)
END
DESCRIBE(CTransportBooster)
    FIELDS(boosterId, expirationTime, ownedCount)
END
DESCRIBE(CTransportFreeBooster)
    FIELDS(boosterId, isClaimed)
END
DESCRIBE(CTransportTreasureJourney)
    FIELDS(CurrentIndex, FinalRewardClaimed)
END

std::string CTransportIngamePurchases::ToText() const {
    // The placeholders are numbered, so the arguments must stay in the order of the labels: {3}
    // takes the fourth argument, and a battleId of 42 ends the text with "battleId: 42". A further
    // field needs a label, a number and an argument.
    return Format("boughtAbilitesFromCoach: {0}, boughtReshuffles: {1}, revivedForCurrency: {2}, battleId: {3}",
                  boughtAbilitesFromCoach, boughtReshuffles, revivedForCurrency, battleId);
}
