#pragma once
#include "data/CItemBonus.h"
#include "data/ids/EChampionId.h"
#include "data/ids/ERarity.h"
#include <string>
#include <vector>

enum class EAbilityId : int32_t;
enum class EChapterId : int32_t;

// The price of a champion: silver, gold, or real money.
struct CChampionPrice {
    bool IsPremium() const { return !storeProductId.empty(); }

    int hardCurrency = 0;
    int softCurrency = 0;
    std::string storeProductId;
};

struct SChampionLevelBonus {
    int level; // as shown to the player, from 1
    CItemBonus bonus;
    bool allChamps; // applies to all champions, not only to this one
};

struct SChampionUpgradeCost {
    int holyWaterPrice;
    int softCurrencyPrice;
};

// Price and bonuses of a champion.
struct CChampionData {
    CChampionData(EChampionId id, EChapterId unlockChapter, ERarity rarity, CChampionPrice price);
    CChampionData& AddLevelBonus(int level, EItemSpecialBonus bonusType, float bonusValue, bool allChamps);
    CChampionData& AddAbility(EAbilityId ability);

    EChampionId id;
    ERarity rarity;
    EChapterId unlockChapter;
    CChampionPrice price;
    std::vector<SChampionLevelBonus> levelBonuses;
    EAbilityId Ability = {}; // he has it from the start of every run
};
