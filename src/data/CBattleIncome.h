#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChampionId.h"
#include "data/ids/ERoomType.h"

enum class EChapterId : int32_t;

// The income of a battle. The battle, its end screen and the game server use the same functions.
class CBattleIncome {
public:
    // `silverBoost`: 1 + the battle's silver bonuses.
    static int GetSoftCurrencyForCleanedRoom(int round, ERoomType roomType, EChapterId chapter, int moreCoinsSkillLevel,
                                             EArenaEvent arenaEvent, float silverBoost, EChampionId playedChampion);
    static constexpr float battlePassScrapShare = 0.1f;
    static int GetBaseScrap(int scrap, bool hasBattlePass, bool hasCollector);
    // Factor for the account's scrap: at least 1, and always 1 in hero mode.
    static int GetScrapBoost(int scrapBoost, bool isHeroMode);
    // What a bonus adds to an amount; share 0.1: 10 %.
    static int64_t GetBonus(int64_t amount, float share);
    // For an arena event.
    static int GetTrophies(EArenaEvent arenaEvent, int completedRooms, int roomsCount);
};
