#pragma once
#include "data/CItemBonus.h"
#include "data/ids/EItemType.h"
#include "data/ids/ERarity.h"
#include "platform/core/OrderedMap.h"
#include <memory>
#include <string>
#include <vector>

enum class EChapterId : int32_t;
enum class EItemId : int32_t;

// All items and the costs of their levels. Levels start at 0.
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

    // Costs and reward of the next level.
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
    // The parts missing to the highest level; negative if the player has more than he needs.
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
