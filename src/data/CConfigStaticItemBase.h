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
        CItemData(EItemId id, EChapterId unlockChapter, ERarity rarity, EItemType type, bool premium);
        void SetItemBonus(EItemSpecialBonus bonus, float bonusValue);
        void SetItemBonuses(EItemSpecialBonus bonus1, float bonusValue1, EItemSpecialBonus bonus2, float bonusValue2);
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

    const CItemData* operator[](EItemId id) const;
    ERarity GetRarityItem(EItemId itemId) const;
    bool IsItemPremium(EItemId itemId) const;
    int GetMaxLevelItem(ERarity rarity) const;
    int GetMaxLevelItem(EItemId itemId) const;
    const SLevelUpThreshold& GetLevelUpThreshold(int level) const;
    // Parts up to the highest level; what is held beyond it counts below 0.
    int GetRemainingPartsCount(int currentLevel, ERarity rarity, int currentPartsCount) const;
    std::vector<const CItemData*> GetAllPremiumWeapons() const;

    CItemData& AddItem(EItemId newItem, EChapterId unlockChapter, ERarity rarity, EItemType type, bool premium);
    void AddRarityMaxLevel(ERarity rarity, int maxLevel);
    void AddLevelUpThreshold(int amount, int silverPrice, int goldBonus);

    std::vector<EItemId> allItemIds;
    OrderedMap<EItemId, std::unique_ptr<CItemData>> allItems;
    OrderedMap<ERarity, int> maxItemLevel; // counted from 1
    OrderedMap<ERarity, std::vector<const CItemData*>> itemsByRarity;
    std::vector<SLevelUpThreshold> levelUpThresholds;

private:
    const CItemData* FindOrLog(EItemId itemId) const;
};
