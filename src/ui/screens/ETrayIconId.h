/*
 * Identifies the icons of CTrayIconBar, which uses these ids as map keys.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(ETrayIconId, int32_t, None = 0, DailyRewards = 1, StarterPack = 2, WheelOfFortune = 3, RateUs = 4,
     HolyWaterPack = 5, LuckyWheelsPack = 6, SilverCoinsPack = 7, BestValueGoldPack = 8, Quests = 9, Boosters = 10)
