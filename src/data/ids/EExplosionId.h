/*
 * Numbers the kinds of explosions, from grenades and rockets to puddles and boomerangs, with None
 * as 0 and GrenadeBoomerang, 28, as the highest.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(EExplosionId, int32_t, None = 0, Grenade = 1, Molotov = 2, Mortar = 3, Rocket = 4, Blank = 5, SlimeMortar = 6,
     ZombieExplosion = 7, SnowExplosion = 8, GreenExplosion = 9, AutoRocket = 10, MolotovSuperItem = 11,
     MolorovClown = 12, Puddle = 13, Blades = 14, Chain = 15, LoneWolf = 16, RubiksCube = 17, Dice = 18, Pimple = 19,
     ZombieExplosionPro = 20, FlareGun = 21, AirSupport = 22, Firejet = 23, Boomerang = 24, BlazingBoomerang = 25,
     FreezingBoomerang = 26, ElectrifyingBoomerang = 27, GrenadeBoomerang = 28)
