#pragma once
#include "platform/core/Enum.h"

// Reason for a change of a currency, for analytics.
ENUM(ECurrencyModificationSource, int32_t, None, IngameShopGoldOffer, IngameShopSpecialPack, IngameCoach,
     IngameLevelUpReshuffle, IngameLuckyWheelReward, IngameRevive, Battle, NameChange, BuySkill, BuyBooster,
     BuyBoosterPack, LevelUp, UpgradeChampion, LuckyWheelDeal, LuckyWheelSpinReward, LuckyWheelEventReward, UpgradeItem,
     UpgradeItemGoldBonus, UpgradeItemSilverForAd, BuyChampion, BattlePassPremiumPurchaseGoldSafe,
     BattlePassPremiumPurchase, BattlePassBuyNextTier, BattlePassCurrencyReward, BattlePassCrateReward,
     BattlePassCrateCompensation, BattlePassExtraCrate, ShopBuyEnergy, ShopEnergy, ShopBuyInternalCoins,
     ShopInternalCoins, ShopBuyInternalCrate, ShopInternalCrate, ShopInternalCoinsReward, ShopBuyGold, ShopGoldOffer,
     ShopBuyGun, BuyDailyDeal, DailyDealCompensation, DailyDeal, TreasureJourneyCoinsReward, TreasureJourneyCrateReward,
     DailyRewardCurrency, DailyRewardCrate, ArenaReward, OfferwallReward, ProgressRewardCoins, ProgressRewardCrate,
     QuestReward, QuestRewardCrate, CrateForAd, FreeCrate, ScrapCrate, CachedPurchase, CachedReward, BestFreePackEver,
     BonusPack, LocationsPack, RevivePack, SkillsPerksSpecialOffer)
