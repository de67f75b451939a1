/*
 * Prints one row for each gun, companion and attachment, then one for each champion, valued by how
 * much the weighed damage, and for champions the health, changes when it joins a loadout. All rows
 * share one evaluator and its account. Own refills that account for a chapter and lets the
 * evaluator equip it; after that, one slot or the champion is swapped and Weigh is called again.
 * Nothing puts the swapped loadout back, so a table row for an item, or a whole table of
 * champions, has to begin with a new call of Own.
 */
#include "bench/pace/GearValues.h"
#include "bench/pace/CGearEvaluator.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemBase.h"
#include <cstdio>

using enum EEquipmentSlotId;

namespace {
int ChapterOf(EItemId id) { return static_cast<int>(CConfigGameValues::items()[id]->unlockChapter); }

// An item without the bonus gives 0, which makes its factor in InRun exactly 1.
float Bonus(EItemId id, EItemSpecialBonus type) {
    for (const CItemBonus& bonus : CConfigGameValues::items()[id]->itemBonuses)
        if (bonus.BonusType == type)
            return bonus.Value;
    return 0;
}

// Adds all items, including those of later chapters, so that each can be equipped.
void Own(CGearEvaluator& evaluator, int chapter) {
    // Items get level 2 * chapter + 4, capped at their own maximum: in chapter 5 that is 14, or 10
    // for an item that ends at level 10.
    const auto& table = CConfigGameValues::items();
    auto& account = evaluator.account;
    account.playerProgress.MaxChapter = static_cast<EChapterId>(chapter);
    account.champs.champs.Clear();
    account.champs.AddOrReplace(EChampionId::Champ1YoungPriest, 2 * chapter);
    account.loadout.Champ = EChampionId::Champ1YoungPriest;
    auto take = [&](bool all) {
        account.items.items.Clear();
        for (const CConfigItemBase* item : CResources::GetItems())
            if (const EItemId id = item->itemId; all || (ChapterOf(id) <= chapter && !table.IsItemPremium(id)))
                account.items.items.Add(
                    id, {.Id = id, .Parts = 0, .Level = std::min(2 * chapter + 4, table.GetMaxLevelItem(id))});
    };
    // Equip must run while the account holds only what can be found by this chapter, or premium
    // and later items would get into the loadout used for comparison. The second call refills the
    // items but leaves the loadout alone.
    take(false);
    evaluator.Equip();
    take(true);
}

// Estimates the bonuses that count only during a run.
float InRun(CGearEvaluator& evaluator, EItemId id) {
    constexpr float kits = 0.35f, bosses = 0.25f; // shares of first aid kits in health, and of bosses in damage
    // The item is already equipped here. Both companions are taken out through the references to
    // find their share of the damage: 100 with them and 80 without gives 0.2. They must be put
    // back, because the caller calls Weigh in the same expression, in an order that C++ leaves
    // open.
    const float damage = evaluator.Weigh().damage;
    EItemId& first = evaluator.account.loadout[Minion1];
    EItemId& second = evaluator.account.loadout[Minion2];
    const EItemId companions[] = {first, second};
    first = second = EItemId::None;
    const float ofCompanions = 1 - evaluator.Weigh().damage / damage;
    first = companions[0], second = companions[1];
    return (1 + ofCompanions * Bonus(id, EItemSpecialBonus::MinionsCriticalChance)) *
           (1 + kits * Bonus(id, EItemSpecialBonus::HealingFromFirstAidKit)) *
           (1 + bosses * Bonus(id, EItemSpecialBonus::DamageToBoss));
}

// The value depends on the weapon's fire rate, so test it with the weapons of the last chapters.
void PrintAttachment(CGearEvaluator& evaluator, EItemId id) {
    // An attachment of chapter 10 is tried on guns of chapters 7 to 10. A gun that unlocks later
    // has a negative age and is left out.
    constexpr int chapters = 3;
    auto& loadout = evaluator.account.loadout;
    float least = 1000, most = 0, sum = 0;
    int guns = 0;
    for (const CConfigItemBase* gun : CResources::GetItems()) {
        const int age = ChapterOf(id) - ChapterOf(gun->itemId);
        if (CConfigGameValues::items()[gun->itemId]->type != EItemType::Weapon || age < 0 || age > chapters ||
            CConfigGameValues::items().IsItemPremium(gun->itemId))
            continue;
        // The belt still holds the attachment from the previous gun, so both slots are emptied
        // before the gun is weighed alone.
        loadout[Gun] = gun->itemId;
        loadout[Belt1] = loadout[Belt2] = EItemId::None;
        const float before = evaluator.Weigh().damage;
        loadout[Belt1] = id;
        // Weighed damage that rises from 100 to 110, with a factor of 1.07 from InRun, gives 1.1 *
        // 1.07 - 1, or 17.7 %.
        const float more = 100 * (evaluator.Weigh().damage / before * InRun(evaluator, id) - 1);
        least = std::min(least, more), most = std::max(most, more), sum += more, guns++;
    }
    std::printf("%+5.0f %%, by gun %.0f to %.0f\n", sum / static_cast<float>(guns), least, most);
}

void PrintItem(CGearEvaluator& evaluator, EItemId id) {
    const auto& table = CConfigGameValues::items();
    const EItemType type = table[id]->type;
    // Leaves before anything is printed, since the line begun below is only finished by the code
    // for the other types.
    if (type == EItemType::SuperItem || type == EItemType::Armor)
        return;
    std::printf("%-32s %-12s %2d ", EnumName(id).c_str(), EnumName(table.GetRarityItem(id)).c_str(), ChapterOf(id));
    Own(evaluator, ChapterOf(id));
    if (type == EItemType::Attachment)
        return PrintAttachment(evaluator, id);
    // A companion is measured against two empty slots, a gun against the one that Equip has
    // chosen. Effects that count only in a run aren't included, unlike for attachments.
    auto& loadout = evaluator.account.loadout;
    if (type == EItemType::Minion)
        loadout[Minion1] = loadout[Minion2] = EItemId::None;
    const float before = evaluator.Weigh().damage;
    loadout[type == EItemType::Minion ? Minion1 : Gun] = id;
    std::printf("%+5.0f %% compared with %s\n", 100 * (evaluator.Weigh().damage / before - 1),
                type == EItemType::Minion ? "no companion" : "the best gun that can be found");
}

void PrintChampions(CGearEvaluator& evaluator, int chapter) {
    Own(evaluator, chapter);
    const CGearEvaluator::SWorth first = evaluator.Weigh();
    std::printf("\nChampions in chapter %d compared with the first: damage, health; without their abilities\n",
                chapter);
    // Only the champion changes; the equipment stays as it was chosen for the first one. The
    // number 2 * chapter has to match the one in Own, or the comparison would mix levels.
    for (const CChampionData* data : CConfigGameValues::champions().allChampions()) {
        evaluator.account.champs.champs.Clear();
        evaluator.account.champs.AddOrReplace(data->id, 2 * chapter);
        evaluator.account.loadout.Champ = data->id;
        const CGearEvaluator::SWorth worth = evaluator.Weigh();
        std::printf("%-20s %-12s %6d silver %4d gold %+5.1f %% %+5.1f %%\n", EnumName(data->id).c_str(),
                    EnumName(data->rarity).c_str(), data->price.softCurrency, data->price.hardCurrency,
                    100 * (worth.damage / first.damage - 1), 100 * (worth.health / first.health - 1));
    }
}
} // namespace

void PrintGearValues() {
    CGearEvaluator evaluator;
    for (const CConfigItemBase* item : CResources::GetItems())
        PrintItem(evaluator, item->itemId);
    // With 20 chapters, the tables are for 5, 10 and 20.
    const int lastChapter = CConfigGameValues::chapters().GetMaxChapter()->chapterOrder;
    for (int chapter : {lastChapter / 4, lastChapter / 2, lastChapter})
        PrintChampions(evaluator, chapter);
}
