#pragma once
#include "data/CItemBonus.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChampionId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ERoomType.h"
#include "platform/core/OrderedMap.h"
#include <span>

enum class EItemId : int32_t;

// What a run pays. The battle, its ending screen and the game server count with these same functions.
class CBattleIncome {
public:
    using Bonuses = OrderedMap<EItemSpecialBonus, float>; // in the order the kinds first came

    struct SOwnedChampion {
        EChampionId id;
        int level; // from 0
    };

    // Special bonuses of the champion who goes out and of what he wears: armour and attachments. Owned champions help
    // him where they help everybody.
    static Bonuses GetBonuses(EChampionId playedChampion, std::span<const SOwnedChampion> champions,
                              std::span<const EItemId> worn);

    // `silverBoost`: 1 and the run's bonuses of that kind.
    static int GetSoftCurrencyForCleanedRoom(int round, ERoomType roomType, EChapterId chapter, int moreCoinsSkillLevel,
                                             EArenaEvent arenaEvent, float silverBoost, EChampionId playedChampion);
    static int GetBaseScrap(int scrap, bool hasBattlePass, bool hasCollector);
    // How many times that the account gets: at least once, and no more than that in hero mode.
    static int GetScrapBoost(int scrapBoost, bool isHeroMode);
    // What a booster of this share adds to an amount.
    static int64_t GetBonus(int64_t amount, float share);
    // Of an arena's event.
    static int GetTrophies(EArenaEvent arenaEvent, int completedRooms, int roomsCount);
};
