#pragma once
#include "platform/core/Enum.h"

// Permanent advantages that are bought with perk points.
ENUM(EPerkId, int32_t, None = 0, GodsLove = 1, StartingAbility = 2, GoodStudent = 3, MoreEnergy1 = 4, MoreEnergy2 = 5,
     EnergySpeedBoost = 6, SecondAttachment = 7, MaximalPlayerInGameLevel = 8, StartingAbilityBonus = 9, GoodBunch = 10,
     Collector = 11, SecondChance = 12, Marathon = 13, WallStreetWolf = 14, Businessman = 15, Businessman2 = 16,
     NotEnoughBullets = 17, Baptism = 18, GoodShape = 19, Revenge = 20)
