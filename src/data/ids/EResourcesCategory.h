#pragma once
#include "platform/core/Enum.h"

// The categories of authored records.
ENUM(EResourcesCategory, int32_t, None = 0, Weapons = 1, Enemies = 2, Abilities = 3, Scenes = 4, EnemyWeapons = 5,
     Chapters = 6, Items = 7, Debuffs = 8, Minions = 9, Champion = 10, Crate = 11, EquipVisuals = 12, ItemBonuses = 13,
     Rarities = 14, Skills = 15, Perks = 16, ArenaEvents = 17, Avatars = 18, AvatarFrames = 19, Boosters = 20,
     Currencies = 21)
