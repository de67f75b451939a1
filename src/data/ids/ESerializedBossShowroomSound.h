#pragma once
#include "platform/core/Enum.h"

// The sounds of boss introductions.
ENUM(ESerializedBossShowroomSound, int32_t, None = 0, BossBeetle = 1, BossClown = 2, BossDuna = 3, BossElectro = 4,
     BossElectroPro = 5, BossEvilian = 6, BossGravedigger = 7, BossKraken = 8, BossLaser = 9, BossLaserPro = 10,
     BossMech = 11, BossPiranha = 12, BossPiranhaPro = 13, BossPlague = 14, BossPlant = 15, BossPlantPro = 16,
     BossRat = 17, BossRatPro = 18, BossRazorblade = 19, BossRobosaurus = 20, BossRocketeer = 21, BossSlobber = 22,
     BossSniper = 23, BossSniperPro = 24, BossWhiplash = 25, BossYeti = 26, BossHatter = 27, BossDevil = 28,
     BossContaminator = 29)
