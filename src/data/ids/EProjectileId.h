/*
 * Numbers the kinds of projectiles, so that other code can name a kind without knowing its class
 * or model.
 */
#pragma once
#include "platform/core/Enum.h"

/* Each name carries its own number, so a new line in the middle doesn't shift the others. The
   numbers run from 0 to 82 without a gap, which leaves 83 as the next free one. They follow no
   grouping: LaserRed is 37 but LaserPurple is 56, so don't test for a family of projectiles with a
   range of numbers. A value-initialised id is None. */
ENUM(EProjectileId, int32_t, None = 0, PlayerProjectileSmall = 1, Slime = 2, ProjectileMinion = 3, ProjectileRed = 4,
     PlayerProjectileNormal = 5, PlayerProjectileBig = 6, GrenadeStick = 7, RocketWithMarker = 8, Molotov = 9,
     Thorn = 10, GrenadeLauncher = 11, Rocket = 12, ShrapnelSmall = 13, ShrapnelMedium = 14, SlimSmallBalistic = 15,
     ProjectileYellow = 16, ProjectileYellowArrow = 17, SlimSmall = 18, SlimeMortar = 19, SlimeSinPurple = 20,
     ElectroLaser = 21, SlimAimBlue = 22, GrenadeSuperItem = 23, Fireball = 24, Spikes = 25, ElectroLaserBold = 26,
     AutoRocket = 27, IceFall = 28, Ice = 29, IceSpikes = 30, AutoRocketAutonome = 31, Laser = 32, SlimeGreen = 33,
     ProjectileMinionBig = 34, FireTornado = 35, Tomahawk = 36, LaserRed = 37, Barrel = 38, Rounded = 39, Flame = 40,
     AutoRocketChasingPlayer = 41, Plasma = 42, PlasmaBig = 43, Ballon1 = 44, Ballon2 = 45, Ballon3 = 46,
     BallonPack = 47, Blade = 48, SlimeBig = 49, ZombieHead = 50, Missile = 51, ShrapnelRocket = 52, ElectricOrb = 53,
     RubiksCube = 54, LoneWolf = 55, LaserPurple = 56, PlasmaRed = 57, PlasmaRedBig = 58, PhantomMissile = 59,
     GoldenBullet = 60, PlasmaMutant = 61, PlasmaMutantBig = 62, PurpleTornado = 63, HatterEye = 64,
     HatterEyeExploded = 65, FlareGun = 66, FlareGunFire = 67, GhostbusterMissile = 68, CasterPlasma = 69,
     CasterPlasmaBig = 70, CommandoPlasma = 71, CommandoPlasmaBig = 72, SnakeLaser = 73, SpiderPlasma = 74,
     SpiderPlasmaBig = 75, WidowMakerLaser = 76, DevilFireball = 77, DevilRock = 78, DevilExplodedFireball = 79,
     SlimeSmallNoTrail = 80, ZombieHeadPro = 81, ContaminatorGrenade = 82)
