/*
 * Adds up bonuses by type in two passes, first over the owned champions and then over the equipped
 * items. Both use the same lambda, which starts a new type at 0. Ids without data are skipped.
 */
#include "data/SpecialBonuses.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticItem.h"
#include "data/Rows.h"
#include "data/ids/EItemId.h"

SpecialBonuses GetSpecialBonuses(EChampionId playedChampion, std::span<const SOwnedChampion> champions,
                                 std::span<const EItemId> equipped) {
    SpecialBonuses bonuses;
    auto add = [&](const CItemBonus& bonus) { RowOrNew(bonuses, bonus.BonusType) += bonus.Value; };
    // Owned levels count from 0 and bonus levels from 1: a champion with level 4 has the bonuses
    // up to level 5.
    for (const SOwnedChampion& owned : champions)
        if (const CChampionData* champion = CConfigGameValues::champions()[owned.id])
            for (const SChampionLevelBonus& bonus : champion->levelBonuses)
                if (owned.level + 1 >= bonus.level && (owned.id == playedChampion || bonus.allChamps))
                    add(bonus.bonus);
    for (EItemId id : equipped)
        if (auto* item = CConfigGameValues::items()[id])
            for (const CItemBonus& bonus : item->itemBonuses)
                add(bonus);
    return bonuses;
}
