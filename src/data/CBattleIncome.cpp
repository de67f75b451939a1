/*
 * Turns the results of a battle into silver, scrap and trophies. Each function takes a base
 * amount, applies shares from the balancing tables or the caller, and rounds down, so fractions
 * are lost at each step and not carried over to the next room.
 */
#include "data/CBattleIncome.h"
#include "data/CConfigAbilities.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticPerks.h"
#include "data/ids/EAbilityId.h"
#include "platform/maths/Maths.h"

int CBattleIncome::GetSoftCurrencyForCleanedRoom(int round, ERoomType roomType, EChapterId chapter,
                                                 int moreCoinsSkillLevel, EArenaEvent arenaEvent, float silverBoost,
                                                 EChampionId playedChampion) {
    auto* champion = CConfigGameValues::champions()[playedChampion];
    // The ability's 0.2 is added to the factor, not multiplied with it: a boost of 1.5 becomes
    // 1.7. An unknown champion adds nothing.
    if (champion && champion->Ability == EAbilityId::GoldDigger)
        silverBoost += CConfigAbilities::Share(EAbilityId::GoldDigger);
    int coins =
        CConfigStaticChapter::GetSoftCurrencyForCleanedRoom(round, roomType, chapter, moreCoinsSkillLevel, arenaEvent);
    return Floor(silverBoost * static_cast<float>(coins));
}

int CBattleIncome::GetBaseScrap(int scrap, bool hasBattlePass, bool hasCollector) {
    // Both shares refer to the original scrap and are rounded down separately: 15 scrap with the
    // battle pass give 15 + 1 = 16.
    auto more = [&](float share) { return Floor(share * static_cast<float>(scrap)); };
    return scrap + (hasBattlePass ? more(battlePassScrapShare) : 0) +
           (hasCollector ? more(CConfigGameValues::perks().Share(EPerkId::Collector)) : 0);
}

int CBattleIncome::GetScrapBoost(int scrapBoost, bool isHeroMode) { return isHeroMode ? 1 : std::max(scrapBoost, 1); }

int64_t CBattleIncome::GetBonus(int64_t amount, float share) {
    return static_cast<int64_t>(std::floor(share * static_cast<float>(amount)));
}

int CBattleIncome::GetTrophies(EArenaEvent arenaEvent, int completedRooms, int roomsCount) {
    // The maximum avoids a division by zero. For example, 3 of 12 rooms are 0.25, and a reward of
    // 7 trophies becomes 1.
    float share = static_cast<float>(completedRooms) / static_cast<float>(std::max(roomsCount, 1));
    return CConfigGameValues::arena().GetPlayerTrophyRewardPerEvent(arenaEvent, share);
}
