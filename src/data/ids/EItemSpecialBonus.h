#pragma once
#include "platform/core/Enum.h"

// Special bonuses of items and champions.
ENUM(EItemSpecialBonus, int32_t, None = 0, MinionsDamage = 1, MinionsCriticalChance = 2, HealingFromFirstAidKit = 3,
     CriticalDamage = 4, CriticalChance = 5, WeaponReloadTime = 6, ProjectileResistance = 7, CollisionResistance = 8,
     DamageResistance = 9, Dodge = 10, MaxHp = 11, Damage = 12, AttackSpeed = 13, SilverBoost = 14, ScrapBoost = 15,
     DamageToBoss = 16)
