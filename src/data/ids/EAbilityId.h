#pragma once
#include "platform/core/Enum.h"

// The abilities that a hero can get during a run.
ENUM(EAbilityId, int32_t, None = 0, Ricoched = 1, PiercingAmmo = 2, BouncyWallAmmo = 3, Multishot = 4,
     FrontBulletPlusOne = 5, CriticalBoost = 6, OneShootOneKill = 7, DamageBoost = 8, AttackSpeedBoost = 9,
     SpeedPlayerBoost = 10, Health = 11, MoreXp = 12, Wampire = 13, ExtraLive = 14, Bolt = 15, Freeze = 16, Poison = 17,
     Blaze = 18, DodgeBoost = 19, HealthMax = 20, CriticalBoostMinor = 21, DodgeBoostMinor = 22, DamageBoostMinor = 23,
     AttackSpeedBoostMinor = 24, LargerFirtAidKits = 25, MoreFirstAidKits = 26, TheDoctor = 27, MinionShield = 28,
     Knockback = 29, DiagonalBullets = 30, SideBullets = 31, RearBullet = 32, AmmoPlusOne = 33,
     ReloadSpeedBoostMinor = 34, ReloadSpeedBoost = 35, ExplosionShrapnels = 36, HorizontalShrapnels = 37,
     VerticalShrapnels = 38, InvincibilityStar = 39, ShieldGuard = 40, SlowProjectile = 41, DarkNunHealing = 42,
     ElectricDischarge = 43, ThreeSmallRockets = 44, BloodyBouncingWallAmmo = 45, LastShot = 46, GrenadeMadness = 47,
     FasterSuperItemCharging = 48, Explosion = 49, AttackSpeedRage = 50, DamageRage = 51, DodgeRage = 52,
     MaxHealthBooster = 53, MinionDiagonalBullets = 54, Hunter = 55, ProjectileSpeed = 56, BikerLeader = 57,
     GoldDigger = 58, SniperOneShootOneKill = 59, MechMissileAttack = 60, Wolf = 61, Exorcism = 62,
     CloseAirSupport = 63, Storm = 64, Boomerang = 65, BlazingBoomerang = 66, FreezingBoomerang = 67,
     ElectrifyingBoomerang = 68, MinionDamageBoost = 1000, MinionAttackSpeedBoost = 1001, MinionCriticalBoost = 1002,
     MinionBulletPlusOne = 1003, MinionMultishot = 1004)
