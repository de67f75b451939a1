/*
 * Stores the items and answers questions about their rarity, highest level, bonuses and the parts
 * they still need. AddItem enters each item in three places: the map that owns it, the list of ids
 * and the list for its rarity. Queries by id go through FindOrLog, which logs an unknown item and
 * lets the caller return a neutral value. The derived class must have filled the tables before
 * they are asked.
 */
#include "data/CConfigStaticItemBase.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CDebug.h"
#include "data/Rows.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "platform/text/Format.h"

CConfigStaticItemBase::CItemData::CItemData(EItemId id, EChapterId unlockChapter, ERarity rarity, EItemType type,
                                            bool premium)
    : id(id), unlockChapter(unlockChapter), rarity(rarity), type(type), isPremium(premium) {}

void CConfigStaticItemBase::CItemData::SetItemBonus(EItemSpecialBonus bonus, float bonusValue) {
    // Replaces earlier bonuses and doesn't add to them.
    itemBonuses = {{bonus, bonusValue}};
}

void CConfigStaticItemBase::CItemData::SetItemBonuses(EItemSpecialBonus bonus1, float bonusValue1,
                                                      EItemSpecialBonus bonus2, float bonusValue2) {
    itemBonuses = {{bonus1, bonusValue1}, {bonus2, bonusValue2}};
}

std::string CConfigStaticItemBase::CItemData::ToString() const {
    return Format("{0} {1} {2} {3}", id, unlockChapter, rarity, type);
}

const CConfigStaticItemBase::CItemData* CConfigStaticItemBase::operator[](EItemId id) const {
    auto* item = allItems.Find(id);
    return item ? item->get() : nullptr;
}

// For callers that expect the item to exist. Use the operator above where an unknown id is normal,
// as it logs nothing.
const CConfigStaticItemBase::CItemData* CConfigStaticItemBase::FindOrLog(EItemId itemId) const {
    const CItemData* item = (*this)[itemId];
    if (!item)
        CDebug::LogError(Format("Item {0} not found", itemId));
    return item;
}

ERarity CConfigStaticItemBase::GetRarityItem(EItemId itemId) const {
    const CItemData* item = FindOrLog(itemId);
    return item ? item->rarity : ERarity::None;
}

bool CConfigStaticItemBase::IsItemPremium(EItemId itemId) const {
    const CItemData* item = FindOrLog(itemId);
    return item && item->isPremium;
}

int CConfigStaticItemBase::GetMaxLevelItem(ERarity rarity) const {
    // The highest level is one less than the stored number: Common is stored as 20 and gives 19.
    if (const int* maxLevel = maxItemLevel.Find(rarity))
        return *maxLevel - 1;
    CDebug::LogError(Format("Pro cennost {0} nebyla nalezena hodnota!", rarity));
    return 0;
}

int CConfigStaticItemBase::GetMaxLevelItem(EItemId itemId) const {
    const CItemData* item = FindOrLog(itemId);
    return item ? GetMaxLevelItem(item->rarity) : 0;
}

const CConfigStaticItemBase::SLevelUpThreshold& CConfigStaticItemBase::GetLevelUpThreshold(int level) const {
    return EntryOf("Item levels", levelUpThresholds, level);
}

int CConfigStaticItemBase::GetRemainingPartsCount(int currentLevel, ERarity rarity, int currentPartsCount) const {
    // Starts below zero to count the parts already owned. A Common item at level 17 with 5 parts
    // needs 20 for each of the levels 17 and 18, so -5 + 20 + 20 = 35 remain. The result is
    // negative if there are more parts than needed, also at the highest level.
    int remaining = -currentPartsCount;
    for (int level = currentLevel; level < GetMaxLevelItem(rarity); level++)
        remaining += CConfigGameValues::items().GetPartsCountForLevel(level, rarity);
    return remaining;
}

std::vector<const CConfigStaticItemBase::CItemData*> CConfigStaticItemBase::GetAllPremiumWeapons() const {
    std::vector<const CItemData*> weapons;
    for (const auto& [id, item] : allItems)
        if (item->isPremium && item->type == EItemType::Weapon)
            weapons.push_back(item.get());
    return weapons;
}

CConfigStaticItemBase::CItemData& CConfigStaticItemBase::AddItem(EItemId newItem, EChapterId unlockChapter,
                                                                 ERarity rarity, EItemType type, bool premium) {
    // A reference to the stored pointer, as the map now owns the item.
    auto& item = allItems.Add(newItem, std::make_unique<CItemData>(newItem, unlockChapter, rarity, type, premium));
    allItemIds.push_back(newItem);
    // The first item of a rarity creates its list. The lists don't own the items, so an item must
    // not be removed from the map alone.
    RowOrNew(itemsByRarity, rarity).push_back(item.get());
    return *item;
}

void CConfigStaticItemBase::AddRarityMaxLevel(ERarity rarity, int maxLevel) { maxItemLevel.Add(rarity, maxLevel); }

void CConfigStaticItemBase::AddLevelUpThreshold(int amount, int silverPrice, int goldBonus) {
    // The position in this list is what GetLevelUpThreshold looks up, so the calls must come in
    // the order of the levels, without gaps.
    levelUpThresholds.push_back({amount, silverPrice, goldBonus});
}
