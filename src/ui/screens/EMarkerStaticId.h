#pragma once
#include "platform/core/Enum.h"

// Badges that sum up others, and can be found by this id.
ENUM(EMarkerStaticId, int32_t, ShopMainButton = 0, SkillsMainButton = 1, InventoryEquipMainButton = 2, SkillsTab = 3,
     PerksTab = 4, InventoryEquipWeaponsTab = 5, InventoryEquipArmorTab = 6, InventoryEquipOthersTab = 7, QuestsNew = 8,
     QuestsMainButton = 9, ChampionUpgrade = 10, ArenaMain = 11)
