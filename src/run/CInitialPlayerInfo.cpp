/*
 * Lists the fields of the data with which a run starts, type by type; a field added to one of the
 * structs has to be added here to be part of its description.
 */
#include "run/CInitialPlayerInfo.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"

// The weapon has a header of its own, but its description is kept here with the data that contains
// it.
DESCRIBE(CInventoryPlayerWeapon)
    FIELDS(weaponId, ammoInWeapon, magazineSize, reloadDuration)
END
DESCRIBE(SPlayerBaseValue)
    FIELDS(baseValue, modificator)
END
DESCRIBE(CInitialItemBonus)
    FIELDS(type, value)
END
DESCRIBE(CInitialMinionInfo)
    FIELDS(id, moveSpeed, attackSpeed, damage, critChance)
END
DESCRIBE(SIngameBoosterValue)
    FIELDS(id, value)
END
DESCRIBE(CInitialPlayerInfo::SSuperItem)
    FIELDS(id, level)
END
DESCRIBE(CInitialPlayerInfo)
    FIELDS(championId, moveSpeed, attackSpeed, health, damage, chapter, weapons, critChance, dodgeChance, arenaEvent,
           extraLives, heroModeLevel, scrapBoost, battleId, serverSeed, gamesPlayedInChapter, totalGamesPlayed,
           superItem, abilities, equipVisuals, minions, itemBonuses, boosters, hasBattlePass)
END
