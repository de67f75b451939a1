#pragma once
#include "platform/core/Enum.h"

// Values that can be changed remotely.
ENUM(ERemoteConfigKeys, int32_t, EnemyHealth = 0, EnemyAttack = 1, ComingSoonText = 2,
     AdvertMinimalSecondsBetweenAds = 3, AdvertMinimalPlayerLevel = 4, AdvertInterstitialTrigger = 5, AdvertRegions = 6,
     GameDifficulty = 7, PredicitonChurnAndroid = 8, PredicitonChurnIOS = 9, SmartPurChanceToRewardDoublecoins = 10,
     SmartPurChanceToRewardRevive = 11, SmartPurChanceToRewardCoach = 12, SmartPurChanceToRewardReshuffle = 13,
     SmartNonpurChanceToRewardDoublecoins = 14, SmartNonpurChanceToRewardRevive = 15,
     SmartNonpurChanceToRewardCoach = 16, SmartNonpurChanceToRewardReshuffle = 17, ChanceToRewardOpenCrate = 18,
     GameAbtestMenubackground = 19, GameAbtestShoporder = 20, BattlePassPrice = 21, AirDropChapter = 22,
     AbtestHardCurrencyBonus = 23, AbtestTreasureJourney = 24, AbtestUpgradeItemsAdsTime = 25, StartIntro = 26,
     IsPredictedAndroidSpender = 27, IsPredictedIosSpender = 28, AdvertOfferwallDuration = 29,
     AdvertOfferwallMultiplierFrontend = 30, AdvertOfferwallStartDate = 31, AdvertOfferwallAfterGames = 32,
     AdvertOfferwallStartLevel = 33, AdvertOfferwallEvents = 34, CommingSoon = 35, AbtestEndScreenDoubleButtons = 36)
