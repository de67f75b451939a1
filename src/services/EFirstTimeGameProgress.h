#pragma once
#include "platform/core/Enum.h"

// First steps of a new player, for analytics.
ENUM(EFirstTimeGameProgress, int32_t, None = 0, FirstStartGame = 1, LoginServiceStart = 2, LoginServicePassed = 3,
     IntroStart = 4, IntroEnd = 5, TutorialGameStart = 6, TutorialGameFinish = 7, BundlesDownloadFinish = 8,
     MainMenuClickScrapCrate = 9, MainMenuClickInventory = 10, MainMenuClickCloathSmallBookmark = 11,
     MainMenuClickVest = 12, MainMenuClickVestEquip = 13, MainMenuClickBattle = 14, MainMenuClickSkillPerks1 = 15,
     MainMenuClickBuyFirstSkill = 16, MainMenuClickSkillPerks2 = 17, MainMenuClickPerksSmallBookmark = 18,
     MainMenuClickBuyFirstPerk = 19)
