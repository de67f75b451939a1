#pragma once
#include "platform/core/Enum.h"

// Why the server changed a currency.
ENUM(EServerCurrencyModificationSource, int32_t, None = 0, BuyFromShopForHardCurrency = 1, DailyDeals = 2,
     ItemUpgrade = 3, Skills = 4, Tutorial = 5, BattlePassTier = 6, BattleReward = 7, IngameRevive = 8, IngameCoach = 9,
     IngameLevelUpReshuffle = 10, BuyBooster = 11, MenuLuckyWheel = 12, ShopReward = 13, GoldSafe = 14,
     ItemCompensation = 15, LevelUp = 16, ProgressRewardChapter = 17, BuyChampions = 18, UpgradeChampions = 19,
     ProgressRewardLevel = 20, Offerwall = 21, NameChange = 22, ScrapCrate = 23, Quests = 24, TreasureJourney = 25,
     AdRewardCrate = 26, DailyReward = 27, FreeChest = 28, BattlePass = 29, Arena = 30, SpecialOffer = 31,
     ItemUpgradeAd = 32)
