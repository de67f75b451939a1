#pragma once
#include "data/CItemBonus.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemType.h"
#include "data/ids/ERarity.h"
#include "platform/core/OrderedMap.h"
#include <memory>
#include <string>
#include <vector>

enum class EItemId : int32_t;

// Every item that a player can own, and what its levels cost. Levels count from 0.
class CConfigStaticItemBase {
public:
    struct CItemData {
        CItemData(EItemId pId, EChapterId pUnlockChapter, ERarity pRarity, EItemType pType, bool pPremium);
        void SetItemBonus(EItemSpecialBonus pBonus, float pBonusValue);
        void SetItemBonuses(EItemSpecialBonus pBonus1, float pBonusValue1, EItemSpecialBonus pBonus2,
                            float pBonusValue2);
        std::string ToString() const;

        EItemId id;
        EChapterId unlockChapter;
        ERarity rarity;
        EItemType type;
        bool isPremium; // sold for real money
        std::vector<CItemBonus> itemBonuses;
    };

    // What the step from one level to the next takes.
    struct SLevelUpThreshold {
        int amount; // parts
        int silverPrice;
        int goldBonus;
    };

    const CItemData* operator[](EItemId pId) const;
    ERarity GetRarityItem(EItemId pItemId) const;
    bool IsItemPremium(EItemId pItemId) const;
    int GetMaxLevelItem(ERarity pRarity) const;
    int GetMaxLevelItem(EItemId pItemId) const;
    const SLevelUpThreshold& GetLevelUpThreshold(int pLevel) const;
    // Parts up to the highest level; what is held beyond it counts below 0.
    int GetRemainingPartsCount(int pCurentLevel, ERarity pRarity, int pCurrentPartsCount) const;
    std::vector<const CItemData*> GetAllPremiumWeapons() const;

    CItemData& AddItem(EItemId pItem, EChapterId pUnlockChapter, ERarity pRarity, EItemType pType, bool pPremium);
    void AddRarityMaxLevel(ERarity pRarity, int pMaxLevel);
    void AddLevelUpThreshold(int pAmount, int pSilverPrice, int pGoldBonus);

    std::vector<EItemId> allItemIds;
    OrderedMap<EItemId, std::unique_ptr<CItemData>> allItems;
    OrderedMap<ERarity, int> maxItemLevel; // counted from 1
    OrderedMap<ERarity, std::vector<const CItemData*>> itemsByRarity;
    std::vector<SLevelUpThreshold> levelUpThresholds;

private:
    const CItemData* FindOrLog(EItemId pItemId) const;
};
