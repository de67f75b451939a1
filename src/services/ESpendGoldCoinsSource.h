#pragma once
#include "platform/core/Enum.h"

// What gold was spent on.
ENUM(ESpendGoldCoinsSource, int32_t, None = 0, InGameRevive = 1, InGameCoachAbilityBought = 2,
     InGameReshuffleBought = 3, MenuShopBuySilverCoins_small = 101, MenuShopBuyCrate_small = 102,
     MenuShopBuyEnergy_small = 103, MenuShopBuyDailyDealsItem = 104, MenuLuckyWheelBuy1Spin = 105,
     MenuLuckyWheelBuy10Spin = 106, MenuChangeName = 107, MenuBuyChampion_Champ6Artyom = 108,
     MenuBattlePassTierUnlock = 109, MenuShopBuySilverCoins_normal = 110, MenuShopBuySilverCoins_big = 111,
     MenuShopBuyCrate_normal = 112, MenuShopBuyCrate_big = 113, MenuShopBuyEnergy_normal = 114,
     MenuBuyChampion_Champ7Robot = 115, MenuBuyChampion_Champ8Tanja = 116, MenuBuyChampion_Champ9LoneWolf = 117,
     MenuBuyChampion_Champ10TheGhost = 118, MenuBuyBoosterSilverCoins = 119, MenuBuyBoosterScrap = 120,
     MenuBuyBoosterXp = 121, MenuBuyBoosterSilverCoinsBig = 122, MenuBuyBoosterScrapBig = 123,
     MenuBuyBoosterXpBig = 124, MenuBuyChampion_Champ15GoldenMan = 125)
