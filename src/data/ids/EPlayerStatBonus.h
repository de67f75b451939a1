#pragma once
#include "platform/core/Enum.h"

// The stats that skills raise.
ENUM(EPlayerStatBonus, int32_t, None = 0, MaxHP = 1, Damage = 2, AttackSpeed = 3, LevelUpHealth = 4, CriticalDamage = 5,
     CriticalChance = 6, Dodge = 7, MoreExp = 8, MoreCoins = 9, LootChance = 10, ExtraLives = 11, Regeneration = 12,
     MoveSpeed = 13, AttackRange = 14, MinionDamage = 15, DamageResistance = 16, ArmorQuality = 17)
