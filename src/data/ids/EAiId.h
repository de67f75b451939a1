#pragma once
#include "platform/core/Enum.h"

// All AI characters: enemies from 1, bosses from 500, companions from 1000.
ENUM(EAiId, int32_t, None = 0, ZombieNormal = 1, ZombieBlind = 2, ZombieBat = 3, ZombiePlant = 6, ZombiePlantPro = 7,
     CutterSniper = 8, CutterSniperPro = 9, CutterHunter = 10, ZombieFungusBig = 11, ZombieFungusNormal = 12,
     ZombieFungusSmall = 13, ZombieTutorial = 14, ThrowerGrenade = 15, ThrowerGrenadePro = 16, CutterHunterPro = 17,
     ZombieRat = 18, CutterMortar = 19, ThrowerMolotov = 20, ThrowerMolotovPro = 21, ZombieWorm = 27,
     ZombieWormPro = 28, CutterPistol = 29, CutterPistolPro = 30, CutterShotgun = 31, ZombiePlantChimneyNormal = 32,
     ZombiePlantChimneyPro = 33, ZombiePlantAim = 34, ZombiePlantAimPro = 35, CutterMortarPro = 36,
     CutterSniperLaser = 37, CutterSniperLaserPro = 38, CutterTripple = 39, CutterTripplePro = 40, CutterHeavy = 41,
     ZombiePlantSnake = 42, ZombieExplosion = 43, CutterTomahawk = 44, CutterHeavyPro = 45, ZombiePlantSnakePro = 46,
     ZombieJumper = 47, CutterBowler = 48, CutterWithShield = 49, CutterFlamethrower = 50, CutterWithRPG = 51,
     CutterTomahawkPro = 52, CutterMachineGunner = 53, ZombieDecapitated = 54, ZombieCrawler = 55,
     ZombiePlantTurret = 56, ZombiePlantExtreme = 57, ZombieExplosionPro = 58, CutterFirestarter = 59,
     ZombiePlantTriad = 60, ZombieRaven = 61, ZombieRavenSmall = 62, CutterWithShieldPro = 63,
     ZombiePlantClockwork = 64, ZombieJumperPro = 65, ZombieDecapitatedPro = 66, ZombieDiver = 67, BossPlantPro = 500,
     BossPlant = 501, BossSniper = 502, BossRocketer = 503, BossLaser = 504, BossRat = 505, BossDuna = 506,
     BossElectro = 507, BossPiranha = 508, BossPlague = 509, BossPiranhaPro = 510, BossRobosaurus = 511,
     BossRatPro = 512, BossLaserPro = 513, BossSniperPro = 514, BossYeti = 515, BossBettle = 516,
     BossZombieSlobber = 517, BossCutterWhiplash = 518, BossKraken = 519, BossElectroPro = 520, BossClown = 521,
     BossEvilian = 522, BossGravedigger = 523, BossRazorblade = 524, BossMech = 525, BossHatter = 526,
     BossSlobberTutorial = 527, BossDevil = 528, BossContaminator = 529, MinionDrone = 1000, MinionSherif = 1001,
     MinionWanderer = 1002, MinionSoldier = 1003, MinionDarkNun = 1004, MinionBloody = 1005, MinionBiker = 1006,
     MinionSniper = 1007, MinionMech = 1008)
