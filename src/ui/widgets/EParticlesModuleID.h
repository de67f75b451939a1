#pragma once
#include "platform/core/Enum.h"

// Kinds of particles in the main menu.
ENUM(EParticlesModuleID, int32_t, None = 0, GoldCoins = 1, SilverCoins = 2, Items = 3, Exp = 4, ExpBar = 5, Energy = 6,
     EnergyExplode = 7, SkillPoints = 8, PerkPoints = 9, Scrap = 10, ProgressBar = 11, HolyWater = 12, LuckyWheels = 13,
     LuckyWheelStars = 14, ArenaTrophies = 15)
