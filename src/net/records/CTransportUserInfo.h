#pragma once
#include "data/ids/EChampionId.h"
#include "data/ids/EChurnPredictionState.h"
#include "data/ids/EPrivacyConsentStatus.h"
#include "data/ids/EProductId.h"
#include "data/ids/ETutorialState.h"
#include "net/records/CCustomPlayerData.h"
#include "net/records/CTransportActiveQuests.h"
#include "net/records/CTransportArenaInfo.h"
#include "net/records/CTransportBattlePassData.h"
#include "net/records/CTransportBoosters.h"
#include "net/records/CTransportChapter.h"
#include "net/records/CTransportDailyDeals.h"
#include "net/records/CTransportDailyRewards.h"
#include "net/records/CTransportOfferwall.h"
#include "net/records/CTransportPlayerProgress.h"
#include "net/records/CTransportRemainingAd.h"
#include "net/records/CTransportReward.h"
#include "net/records/CTransportRewardsProgress.h"
#include "net/records/CTransportSpecialOffer.h"
#include "net/records/CTransportTreasureJourney.h"
#include "net/records/STransportChampion.h"
#include "net/records/STransportItem.h"
#include "net/records/STransportPerk.h"
#include "net/records/STransportSkill.h"
#include "net/records/STransportSlotInfo.h"
#include "platform/core/Describe.h"

// The server's view of an account. Times are Unix seconds; soft currency is silver, hard currency gold.
struct CTransportUserInfo {
    DESCRIBED(CTransportUserInfo)
    int64_t serverTime = 0;
    std::string name;
    std::string identificationId; // shown to the player and used in analytics; never a login
    int actualSoftCurrency = 0;
    int actualHardCurrency = 0;
    int freeSkillPoints = 0;
    int freePerkPoints = 0;
    int playedGamesCount = 0;
    int scrap = 0;
    int usedNameChanges = 0;
    int holyWater = 0;
    int scrapBoost = 0; // factor for the scrap of the next battle
    float realMoneySpendedForIaps = 0;
    int lootCrateIndex = 0; // determines the next crate for scrap
    int64_t lastEnergyTickTime = 0;
    int64_t energyIsFreeUntilTime = 0; // battles cost no energy until then
    int64_t nextFreeChestTime = 0;
    int64_t luckyWheelEventExpirationTime = 0;
    int remainingLuckyWheelSpins = 0;
    EPrivacyConsentStatus privacyPolicyStatus = EPrivacyConsentStatus::NotDetermined;
    ETutorialState tutorialState = ETutorialState::None;
    EChampionId selectedChampion = EChampionId::None;
    std::optional<CTransportDailyRewards> dailyRewards;
    std::vector<CCustomPlayerData> customPlayerData;
    EChurnPredictionState churnPredictionState = EChurnPredictionState::None;
    CTransportArenaInfo arenaInfo;
    CTransportOfferwall offerwall;
    int energy = 0;
    int xpOnCurrentLevel = 0;
    int level = 0;
    int lastSeenlevel = 0; // the last level-up that the player has seen
    int trophies = 0;
    std::vector<EProductId> purchaseOffersWithDoubleReward; // products whose doubled first purchase was used
    CTransportPlayerProgress playerProgress;
    std::optional<CTransportActiveQuests> quests;
    std::vector<CTransportSpecialOffer> avalibleSpecialOffers;
    std::vector<STransportChampion> champions;
    std::vector<STransportItem> items;
    std::vector<CTransportRemainingAd> remainingAds;
    std::vector<STransportPerk> perks;
    std::vector<STransportSkill> skills;
    std::vector<CTransportChapter> chapters; // progress in hero mode
    std::vector<STransportSlotInfo> inventorySlots;
    std::optional<CTransportReward> rewards; // the next one to show
    std::optional<CTransportBattlePassData> battlePass;
    CTransportDailyDeals dailyDeals;
    CTransportRewardsProgress progressRewards;
    std::optional<CTransportBoosters> boosters;
    CTransportTreasureJourney treasureJourney;
};
