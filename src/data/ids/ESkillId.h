#pragma once
#include "platform/core/Enum.h"

// The player's permanent skills.
ENUM(ESkillId, int32_t, None = 0, MaxHealth = 1, Damage = 2, AttackSpeed = 3, LevelUpHealth = 4, CriticalBonus = 5,
     Dodge = 6, FasterExperience = 7, MoreSilverCoins = 8, MoreFirstAidKits = 9, Regeneration = 10, MinionDamage = 11,
     DamageResistance = 12, ArmorQuality = 13)
