#pragma once
#include "platform/core/Enum.h"

// Menus that open above the pages of the main menu.
ENUM(EMenuMain, int32_t, None = 0, NewUserLevel = 1, ItemDetail = 2, ChestOpening = 3, CrateRecapitulation = 4,
     TutorialHighlight = 5, ChapterSwipeHelp = 6, ItemComparison = 7, StarterPack = 8, HolyWaterPack = 9,
     LuckyWheelsPack = 10, SilverCoinsPack = 11, RateUs = 12, PurchaseConfirm = 13, BattlePassPurchase = 14,
     BestValueGoldPack = 15, ArenaProgressPopup = 16, Save = 17, OfferwallPopup = 18, OfferwallClaim = 19)
