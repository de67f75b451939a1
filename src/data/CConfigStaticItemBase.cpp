#include "data/CConfigStaticItemBase.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CDebug.h"
#include "data/Rows.h"
#include "data/ids/EItemId.h"
#include "platform/text/Format.h"

CConfigStaticItemBase::CItemData::CItemData(EItemId pId, EChapterId pUnlockChapter, ERarity pRarity, EItemType pType,
                                            bool pPremium)
    : id(pId), unlockChapter(pUnlockChapter), rarity(pRarity), type(pType), isPremium(pPremium) {}

void CConfigStaticItemBase::CItemData::SetItemBonus(EItemSpecialBonus pBonus, float pBonusValue) {
    itemBonuses = {{pBonus, pBonusValue}};
}

void CConfigStaticItemBase::CItemData::SetItemBonuses(EItemSpecialBonus pBonus1, float pBonusValue1,
                                                      EItemSpecialBonus pBonus2, float pBonusValue2) {
    itemBonuses = {{pBonus1, pBonusValue1}, {pBonus2, pBonusValue2}};
}

std::string CConfigStaticItemBase::CItemData::ToString() const {
    return Format("{0} {1} {2} {3}", id, unlockChapter, rarity, type);
}

const CConfigStaticItemBase::CItemData* CConfigStaticItemBase::operator[](EItemId pId) const {
    auto* item = allItems.Find(pId);
    return item ? item->get() : nullptr;
}

const CConfigStaticItemBase::CItemData* CConfigStaticItemBase::FindOrLog(EItemId pItemId) const {
    const CItemData* item = (*this)[pItemId];
    if (!item)
        CDebug::LogError(Format("Item {0} not found", pItemId));
    return item;
}

ERarity CConfigStaticItemBase::GetRarityItem(EItemId pItemId) const {
    const CItemData* item = FindOrLog(pItemId);
    return item ? item->rarity : ERarity::None;
}

bool CConfigStaticItemBase::IsItemPremium(EItemId pItemId) const {
    const CItemData* item = FindOrLog(pItemId);
    return item && item->isPremium;
}

int CConfigStaticItemBase::GetMaxLevelItem(ERarity pRarity) const {
    if (const int* maxLevel = maxItemLevel.Find(pRarity))
        return *maxLevel - 1;
    CDebug::LogError(Format("Pro cennost {0} nebyla nalezena hodnota!", pRarity));
    return 0;
}

int CConfigStaticItemBase::GetMaxLevelItem(EItemId pItemId) const {
    const CItemData* item = FindOrLog(pItemId);
    return item ? GetMaxLevelItem(item->rarity) : 0;
}

const CConfigStaticItemBase::SLevelUpThreshold& CConfigStaticItemBase::GetLevelUpThreshold(int pLevel) const {
    return EntryOf("Item levels", levelUpThresholds, pLevel);
}

int CConfigStaticItemBase::GetRemainingPartsCount(int pCurentLevel, ERarity pRarity, int pCurrentPartsCount) const {
    int remaining = -pCurrentPartsCount;
    for (int level = pCurentLevel; level < GetMaxLevelItem(pRarity); level++)
        remaining += CConfigGameValues::items().GetPartsCountForLevel(level, pRarity);
    return remaining;
}

std::vector<const CConfigStaticItemBase::CItemData*> CConfigStaticItemBase::GetAllPremiumWeapons() const {
    std::vector<const CItemData*> weapons;
    for (const auto& [id, item] : allItems)
        if (item->isPremium && item->type == EItemType::Weapon)
            weapons.push_back(item.get());
    return weapons;
}

CConfigStaticItemBase::CItemData& CConfigStaticItemBase::AddItem(EItemId pItem, EChapterId pUnlockChapter,
                                                                 ERarity pRarity, EItemType pType, bool pPremium) {
    auto& item = allItems.Add(pItem, std::make_unique<CItemData>(pItem, pUnlockChapter, pRarity, pType, pPremium));
    allItemIds.push_back(pItem);
    RowOrNew(itemsByRarity, pRarity).push_back(item.get());
    return *item;
}

void CConfigStaticItemBase::AddRarityMaxLevel(ERarity pRarity, int pMaxLevel) { maxItemLevel.Add(pRarity, pMaxLevel); }

void CConfigStaticItemBase::AddLevelUpThreshold(int pAmount, int pSilverPrice, int pGoldBonus) {
    levelUpThresholds.push_back({pAmount, pSilverPrice, pGoldBonus});
}
