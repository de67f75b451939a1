#pragma once
#include "platform/core/Enum.h"

// Situations in the game that offer or show an ad.
ENUM(EAdSources, int32_t, None = 0, ReviveMenu = 1, CoachMenu = 2, CoachMenuHeroMod = 3, ShopEnergyButton = 4,
     ShopDailyDeal = 5, IngameDoubleRewardCoins = 6, IngameDoubleRewardScrap = 7, IngameDoubleRewardXp = 8,
     ShopRewardedCrate = 9, QuestDoubleReward = 10, LuckyWheelDeal = 11, LevelUpReshuffle = 12,
     BattlePassDoubleReward = 13, GoMainMenuFromEscapeMenu = 14, GoMainMenuFromEndingScreen = 15,
     GoGameFromMainMenu = 16, GoGameFromEscapeMenu = 17, AirDropMenu = 18, IngameLuckyWheel = 19,
     BoosterSilverCoins = 20, BoosterXp = 21, BoosterScrap = 22, CrateBonusItem = 23, GoNextRoom = 24,
     TreasureJourney = 25, InterestialAfterCrate = 26, UpgradeItemCoinsForAd = 27, UpgradeItemPartsForAd = 28,
     GoNextRoomAfterBoss = 29)
