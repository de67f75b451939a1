#include "data/CConfigStaticChampionBase.h"
#include "data/Rows.h"
#include "data/ids/EAbilityId.h"

CChampionData::CChampionData(EChampionId pId, EChapterId pUnlockChapter, ERarity pRarity, CChampionPrice pPrice)
    : id(pId), rarity(pRarity), unlockChapter(pUnlockChapter), price(std::move(pPrice)) {}

CChampionData& CChampionData::AddLevelBonus(int pLevel, EItemSpecialBonus pBonusType, float pBonusValue,
                                            bool pAllChamps) {
    levelBonuses.push_back({pLevel, {pBonusType, pBonusValue}, pAllChamps});
    return *this;
}

CChampionData& CChampionData::AddAbility(EAbilityId pAbility) {
    Ability = pAbility;
    return *this;
}

std::vector<const CChampionData*> CConfigStaticChampionBase::allChampions() const {
    std::vector<const CChampionData*> all;
    for (const auto& [id, champion] : db)
        all.push_back(champion.get());
    return all;
}

const CChampionData* CConfigStaticChampionBase::operator[](EChampionId pId) const {
    auto* champion = db.Find(pId);
    return champion ? champion->get() : nullptr;
}

const SChampionUpgradeCost& CConfigStaticChampionBase::GetUpgradeConst(EChampionId, int pTargetLevel) const {
    return EntryOf("Champion levels", levelUpThresholds, pTargetLevel - 1);
}

const CChampionData* CConfigStaticChampionBase::GetChampionByStoreId(std::string_view pId) const {
    for (const auto& [id, champion] : db)
        if (champion->price.IsPremium() && champion->price.storeProductId == pId)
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

CChampionData& CConfigStaticChampionBase::AddChampion(std::unique_ptr<CChampionData> pData) {
    EChampionId id = pData->id;
    return *db.Add(id, std::move(pData));
}

void CConfigStaticChampionBase::AddLevelUpThreshold(int pAmount, int pSilverPrice) {
    levelUpThresholds.push_back({pAmount, pSilverPrice});
}

void CConfigStaticChampionBase::AddLevelUpThresholdCycle(int pCycles, int pBaseAmount, int pBaseSilverPrice,
                                                         int pIncreaseAmount, int pIncreaseSilverPrice) {
    for (int i = 0; i < pCycles; i++)
        AddLevelUpThreshold(pBaseAmount + i * pIncreaseAmount, pBaseSilverPrice + i * pIncreaseSilverPrice);
}
