#pragma once
#include "data/CItemBonus.h"
#include "data/ids/EChampionId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ERarity.h"
#include <string>
#include <vector>

enum class EAbilityId : int32_t;

// What a hero costs: silver, gold, or real money through the phone's store.
struct CChampionPrice {
    bool IsPremium() const { return !storeProductId.empty(); }

    int hardCurrency = 0;
    int softCurrency = 0;
    std::string storeProductId;
};

struct SChampionLevelBonus {
    int level; // as the player reads it, from 1
    CItemBonus bonus;
    bool allChamps; // helps every hero, not only this one
};

struct SChampionUpgradeCost {
    int holyWaterPrice;
    int softCurrencyPrice;
};

// A hero as the shop knows him.
struct CChampionData {
    CChampionData(EChampionId id, EChapterId unlockChapter, ERarity rarity, CChampionPrice price);
    CChampionData& AddLevelBonus(int level, EItemSpecialBonus bonusType, float bonusValue, bool allChamps);
    CChampionData& AddAbility(EAbilityId ability);

    EChampionId id;
    ERarity rarity;
    EChapterId unlockChapter;
    CChampionPrice price;
    std::vector<SChampionLevelBonus> levelBonuses;
    EAbilityId Ability = {}; // he brings it into every run
};
