#include "data/CBattleIncome.h"
#include "data/CConfigAbilities.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticPerks.h"
#include "data/Rows.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "platform/maths/Maths.h"

CBattleIncome::Bonuses CBattleIncome::GetBonuses(EChampionId pChampion, std::span<const SOwnedChampion> pOwned,
                                                 std::span<const EItemId> pWorn) {
    Bonuses bonuses;
    auto add = [&](const CItemBonus& bonus) { RowOrNew(bonuses, bonus.BonusType) += bonus.Value; };
    for (const SOwnedChampion& owned : pOwned)
        if (const CChampionData* champion = CConfigGameValues::champions()[owned.id])
            for (const SChampionLevelBonus& bonus : champion->levelBonuses)
                if (owned.level + 1 >= bonus.level && (owned.id == pChampion || bonus.allChamps))
                    add(bonus.bonus);
    for (EItemId id : pWorn)
        if (auto* item = CConfigGameValues::items()[id])
            for (const CItemBonus& bonus : item->itemBonuses)
                add(bonus);
    return bonuses;
}

int CBattleIncome::GetSoftCurrencyForCleanedRoom(int pRound, ERoomType pRoomType, EChapterId pChapter,
                                                 int pMoreCoinsSkillLevel, EArenaEvent pArenaEvent, float pSilverBoost,
                                                 EChampionId pChampion) {
    auto* champion = CConfigGameValues::champions()[pChampion];
    if (champion && champion->Ability == EAbilityId::GoldDigger)
        pSilverBoost += CConfigAbilities::Share(EAbilityId::GoldDigger);
    int coins = CConfigStaticChapter::GetSoftCurrencyForCleanedRoom(pRound, pRoomType, pChapter, pMoreCoinsSkillLevel,
                                                                    pArenaEvent);
    return Floor(pSilverBoost * static_cast<float>(coins));
}

int CBattleIncome::GetBaseScrap(int pScrap, bool pHasBattlePass, bool pHasCollector) {
    constexpr float ofPass = 0.1f;
    auto more = [&](float share) { return Floor(share * static_cast<float>(pScrap)); };
    return pScrap + (pHasBattlePass ? more(ofPass) : 0) +
           (pHasCollector ? more(CConfigGameValues::perks().Share(EPerkId::Collector)) : 0);
}

int CBattleIncome::GetScrapBoost(int pScrapBoost, bool pIsHeroMode) {
    return pIsHeroMode ? 1 : std::max(pScrapBoost, 1);
}

int64_t CBattleIncome::GetBonus(int64_t pAmount, float pShare) {
    return static_cast<int64_t>(std::floor(pShare * static_cast<float>(pAmount)));
}

int CBattleIncome::GetTrophies(EArenaEvent pArenaEvent, int pCompletedRooms, int pRoomsCount) {
    float share = static_cast<float>(pCompletedRooms) / static_cast<float>(std::max(pRoomsCount, 1));
    return CConfigGameValues::arena().GetPlayerTrophyRewardPerEvent(pArenaEvent, share);
}
