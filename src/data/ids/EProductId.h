#pragma once
#include "platform/core/Enum.h"

// All products of the shop.
ENUM(EProductId, int32_t, None = 0, SmallSilverPack = 1, NormalSilverPack = 2, BigSilverPack = 3, MicroGoldPack = 4,
     TinyGoldPack = 5, SmallGoldPack = 6, NormalGoldPack = 7, BigGoldPack = 8, MonsterGoldPack = 9,
     MenuChurchSupportCrate = 10, MenuVaticanSupportCrate = 11, MenuAngelSupportCrate = 12, Energy5ForAd = 13,
     Energy25 = 14, Energy5 = 15, LocationPack2 = 16, LocationPack3 = 17, LocationPack4 = 18, LocationPack5 = 19,
     LocationPack6 = 20, LuckyWhhelForHardCurrencySmall = 21, LuckyWhhelForHardCurrencyBig = 22, LuckyWhhelForAd = 23,
     LuckyWhhelForEnergy = 24, LuckyWhhelForRealMoney1 = 25, StarterBonusPack = 26, HolyWaterBonusPack = 27,
     LuckyWheelsBonusPack = 28, SilverCoinsBonusPack = 29, BattlePassPremium = 30, BestValueOfGoldCoins = 31,
     IngameGoldPack1 = 32, IngameGoldPack2 = 33, IngameGoldPack3 = 34, BestFreePackEver = 35,
     PremiumWeaponAlienLaserRifle = 36, PremiumWeaponMutantPlasmaRifle = 37, PremiumWeaponGoldenAK47 = 38,
     PremiumWeaponDragonPlasmaRifle = 39, PremiumWeaponPhantomRocketLauncher = 40, LocationPack7 = 41,
     LocationPack8 = 42, LocationPack9 = 43, LocationPack10 = 44, PremiumWeaponWidowMakerLaserRifle = 45,
     PremiumWeaponGhostbusterRocketLauncher = 46, PremiumWeaponSpiderPlasmaRifle = 47, PremiumWeaponSnakeLaser = 48,
     PremiumWeaponCasterPlasmaRifle = 49, PremiumWeaponCommandoPlasmaRifle = 50, SkillsPerksSpecialPack1 = 51,
     SkillsPerksSpecialPack2 = 52, SkillsPerksSpecialPack3 = 53, BattlePassPremium_2 = 54, BoostersPack = 55,
     LuckyWhhelForRealMoney2 = 56)
