#pragma once
#include "platform/core/Enum.h"

// Flags that the server stores for the game.
ENUM(ECustomPlayerData, int32_t, None = 0, ChapterTootipSeen = 1, StarterPackExpired = 2, ChangeHeroButtonAnimate = 3,
     StarterPackSeen = 4, HolyWaterPackSeen = 5, LuckyWheelsPackSeen = 6, SilverCoinsPackSeen = 7,
     BestValueGoldPackSeen = 8, SwipeTutorialSkipped = 9, SwipeTutorialFinished = 10, SkillsPerksButtonAnimateSeen = 3,
     BestFreePackEverClaimed = 11)
