#pragma once
#include "platform/core/Enum.h"

// The tasks of quests.
ENUM(EQuestId, int32_t, None = 0, OpenChests = 1, KillEnemies = 2, FiresWithGun = 3, PlayBattles = 4, UpgradeItems = 5,
     ClaimItems = 6, CompleteDailyQuests = 7, GetScrap = 8, CompleteWeeklyQuests = 9, KillBosses = 10,
     CompleteMonthlyQuests = 11, CompleteAllDailyQuests = 12, CompleteAllWeeklyQuests = 13, PlayClassicBattle = 14,
     PlayHeroBattle = 15, UseSuperItem = 16, WinAnyChapter = 17, WinAnyChapterWithoutGettingDamaged = 18,
     RewardedVideosSeen = 19, HealthHealedAmount = 20, UpgradeHeroes = 21, WinArenaEvent = 22)
