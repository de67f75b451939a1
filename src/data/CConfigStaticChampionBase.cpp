/*
 * Stores champions by id, finds them by id or store id, and keeps one list of level costs for all
 * of them. The methods of CChampionData return the champion itself, so that calls can be chained.
 */
#include "data/CConfigStaticChampionBase.h"
#include "data/Rows.h"
#include "data/ids/EAbilityId.h"

CChampionData::CChampionData(EChampionId id, EChapterId unlockChapter, ERarity rarity, CChampionPrice price)
    : id(id), rarity(rarity), unlockChapter(unlockChapter), price(std::move(price)) {}

// Bonuses stay in the order of the calls; they aren't sorted by level.
CChampionData& CChampionData::AddLevelBonus(int level, EItemSpecialBonus bonusType, float bonusValue, bool allChamps) {
    levelBonuses.push_back({level, {bonusType, bonusValue}, allChamps});
    return *this;
}

// There is one ability per champion, so a second call replaces the first.
CChampionData& CChampionData::AddAbility(EAbilityId ability) {
    Ability = ability;
    return *this;
}

std::vector<const CChampionData*> CConfigStaticChampionBase::allChampions() const {
    std::vector<const CChampionData*> all;
    for (const auto& [id, champion] : db)
        all.push_back(champion.get());
    return all;
}

// Find gives a pointer to the stored unique_ptr, which is why a second step is needed; an unknown
// id gives null.
const CChampionData* CConfigStaticChampionBase::operator[](EChampionId id) const {
    auto* champion = db.Find(id);
    return champion ? champion->get() : nullptr;
}

// The champion makes no difference. Levels count from 1 and the list from 0, so level 12 reads
// entry 11.
const SChampionUpgradeCost& CConfigStaticChampionBase::GetUpgradeConst(EChampionId, int targetLevel) const {
    return EntryOf("Champion levels", levelUpThresholds, targetLevel - 1);
}

// Only premium champions can match, whatever store id the others have.
const CChampionData* CConfigStaticChampionBase::GetChampionByStoreId(std::string_view storeId) const {
    for (const auto& [id, champion] : db)
        if (champion->price.IsPremium() && champion->price.storeProductId == storeId)
            return champion.get();
    return nullptr;
}

std::vector<EChampionId> CConfigStaticChampionBase::GetAllPremiumChampions() const {
    std::vector<EChampionId> premium;
    for (const auto& [id, champion] : db)
        if (champion->price.IsPremium())
            premium.push_back(id);
    return premium;
}

CChampionData& CConfigStaticChampionBase::AddChampion(std::unique_ptr<CChampionData> data) {
    // Read before the move: the order in which arguments are evaluated isn't fixed, so `data`
    // could already be empty.
    EChampionId id = data->id;
    return *db.Add(id, std::move(data));
}

void CConfigStaticChampionBase::AddLevelUpThreshold(int amount, int silverPrice) {
    levelUpThresholds.push_back({amount, silverPrice});
}

// The first entry has the base values and the last has cycles - 1 increases: 10, 1, 500, 1, 500
// ends at amount 10 and silver 5000. With zero cycles nothing is added.
void CConfigStaticChampionBase::AddLevelUpThresholdCycle(int cycles, int baseAmount, int baseSilverPrice,
                                                         int increaseAmount, int increaseSilverPrice) {
    for (int i = 0; i < cycles; i++)
        AddLevelUpThreshold(baseAmount + i * increaseAmount, baseSilverPrice + i * increaseSilverPrice);
}
