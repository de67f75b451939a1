#include "data/CConfigStaticRewardsBase.h"
#include "data/Rows.h"
#include "data/ids/EItemId.h"
#include "platform/text/Format.h"
#include <algorithm>
#include <stdexcept>

CConfigStaticRewardsBase::CRewardDataBase::CRewardDataBase(ERewardId pRewardId, ERewardVisualId pVisual)
    : rewardVisual(pVisual), rewardId(pRewardId) {}

CConfigStaticRewardsBase::CRewardConstant::CRewardConstant(ERewardId pRewardId, int pSoftCurrency, int pHardCurrency,
                                                           int pEnergy, ERewardVisualId pVisual, Items pGuarantedItems,
                                                           int pHolyWater, std::vector<EChampionId> pChampions,
                                                           int pLuckyWheelSpins, Boosters pBoosters)
    : CRewardDataBase(pRewardId, pVisual), SRewardCurrencies{pSoftCurrency, pHardCurrency, pEnergy, pHolyWater,
                                                             pLuckyWheelSpins},
      champions(std::move(pChampions)), boosters(std::move(pBoosters)), guarantedItems(std::move(pGuarantedItems)) {}

CConfigStaticRewardsBase::CRewardChapterBased::CRewardChapterBased(ERewardId pRewardId, float pGlobalModificator,
                                                                   int pTotalItems, ERewardVisualId pVisual,
                                                                   EItemType pItemType, Boosters pBoosters)
    : CRewardDataBase(pRewardId, pVisual), globalModificator(pGlobalModificator), totalItems(pTotalItems),
      itemType(pItemType), boosters(std::move(pBoosters)) {}

CConfigStaticRewardsBase::CRewardForProgress::CRewardForProgress(int pLevel, int pSoftCurrency, int pHardCurrency,
                                                                 int pEnergy, int pHolyWater, int pLuckyWheelSpins,
                                                                 ERewardVisualId pVisual, Items pGuarantedItems,
                                                                 ERewardId pCrate, Boosters pBoosters)
    : SRewardCurrencies{pSoftCurrency, pHardCurrency, pEnergy, pHolyWater, pLuckyWheelSpins}, rewardVisual(pVisual),
      boosters(std::move(pBoosters)), crate(pCrate), guarantedItems(std::move(pGuarantedItems)), Level(pLevel) {}

CConfigStaticRewardsBase::CRewardForChapterMilestone::CRewardForChapterMilestone(EChapterId pChapter,
                                                                                 CRewardForProgress pReward,
                                                                                 bool pHeroMode)
    : CRewardForProgress(std::move(pReward)), Chapter(pChapter), IsForHeroMode(pHeroMode) {}

int CConfigStaticRewardsBase::CRewardsInChapter::GetMinCards() const {
    return std::min({commonCards.min, rareCards.min, epicCards.min, uncommonCards.min});
}

int CConfigStaticRewardsBase::CRewardsInChapter::GetMaxCards() const {
    return std::max({commonCards.max, rareCards.max, epicCards.max, uncommonCards.max});
}

const CConfigStaticRewardsBase::CRewardDataBase& CConfigStaticRewardsBase::operator[](ERewardId pId) const {
    return *RowOf("Rewards", allRewards, pId);
}

const CConfigStaticRewardsBase::CRewardsInChapter& CConfigStaticRewardsBase::operator[](EChapterId pChapter) const {
    return RowOf("Rewards in chapters", rewardsInChapter, pChapter);
}

template <class Map, class Test> static const typename Map::Entry* FirstOf(const Map& rewards, Test test) {
    for (const auto& entry : rewards)
        if (test(entry.value))
            return &entry;
    return nullptr;
}

const CConfigStaticRewardsBase::PlayerLevels::Entry*
CConfigStaticRewardsBase::GetRewardForPlayerLevel(int pLevel) const {
    return FirstOf(rewardsForPlayerLevel, [=](auto& reward) { return reward.Level == pLevel; });
}

const CConfigStaticRewardsBase::Milestones::Entry*
CConfigStaticRewardsBase::FindMilestone(EChapterId pChapter, int pLevel, bool pHeroMode) const {
    const Milestones* milestones = GetAllRewardsForChapter(pChapter);
    if (!milestones)
        return nullptr;
    return FirstOf(*milestones,
                   [=](auto& reward) { return reward.IsForHeroMode == pHeroMode && reward.Level == pLevel; });
}

const CConfigStaticRewardsBase::Milestones::Entry*
CConfigStaticRewardsBase::GetRewardForChapterMilestone(EChapterId pChapter, int pRoom) const {
    return FindMilestone(pChapter, pRoom, false);
}

const CConfigStaticRewardsBase::Milestones::Entry*
CConfigStaticRewardsBase::GetRewardForChapterHeroLevel(EChapterId pChapter, int pLevel) const {
    return FindMilestone(pChapter, pLevel, true);
}

const CConfigStaticRewardsBase::Milestones*
CConfigStaticRewardsBase::GetAllRewardsForChapter(EChapterId pChapter) const {
    return rewardsForChapterMilestones.Find(pChapter);
}

const CConfigStaticRewardsBase::DropChances&
CConfigStaticRewardsBase::GetDropChancesPerChapter(EChapterId pChapter) const {
    if (const DropChances* chances = dropChancesPerChapter.Find(pChapter))
        return *chances;
    throw KeyNotFound(Format("Pro chapter {0} nejsou definovana drop data", pChapter));
}

void CConfigStaticRewardsBase::AddReward(std::unique_ptr<CRewardDataBase> pReward) {
    ERewardId id = pReward->rewardId;
    allRewards.Add(id, std::move(pReward));
}

CConfigStaticRewardsBase::CRewardForProgress CConfigStaticRewardsBase::Currency(int pLevel, int pSoftCurrency,
                                                                                int pHardCurrency, int pHolyWater,
                                                                                int pLuckyWheelSpins,
                                                                                Boosters pBoosters) const {
    return {pLevel, pSoftCurrency,   pHardCurrency,       0, pHolyWater, pLuckyWheelSpins, ERewardVisualId::None,
            {},     ERewardId::None, std::move(pBoosters)};
}

CConfigStaticRewardsBase::CRewardForProgress CConfigStaticRewardsBase::Item(int pLevel, EItemId pItem, int pItemCount,
                                                                            Boosters pBoosters) const {
    return {pLevel, 0, 0, 0, 0, 0, ERewardVisualId::None, {{pItem, pItemCount}}, ERewardId::None, std::move(pBoosters)};
}

CConfigStaticRewardsBase::CRewardForProgress CConfigStaticRewardsBase::Crate(int pLevel, ERewardId pCrate,
                                                                             Boosters pBoosters) const {
    return {pLevel, 0, 0, 0, 0, 0, (*this)[pCrate].rewardVisual, {}, pCrate, std::move(pBoosters)};
}

void CConfigStaticRewardsBase::AddMilestone(ERewardForRoom pId, EChapterId pChapter, CRewardForProgress pReward,
                                            bool pHeroMode) {
    RowOrNew(rewardsForChapterMilestones, pChapter).Add(pId, {pChapter, std::move(pReward), pHeroMode});
}

void CConfigStaticRewardsBase::AddRewardCurrencyForPlayerLevel(ERewardForLevel pId, int pLevel, int pSoftCurrency,
                                                               int pHardCurrency, int pHolyWater, int pLuckyWheelSpins,
                                                               Boosters pBoosters) {
    rewardsForPlayerLevel.Add(
        pId, Currency(pLevel, pSoftCurrency, pHardCurrency, pHolyWater, pLuckyWheelSpins, std::move(pBoosters)));
}

void CConfigStaticRewardsBase::AddRewardForPlayerLevel(ERewardForLevel pId, int pLevel, EItemId pItem, int pItemCount,
                                                       Boosters pBoosters) {
    rewardsForPlayerLevel.Add(pId, Item(pLevel, pItem, pItemCount, std::move(pBoosters)));
}

void CConfigStaticRewardsBase::AddRewardCrateForPlayerLevel(ERewardForLevel pId, int pLevel, ERewardId pCrate,
                                                            Boosters pBoosters) {
    rewardsForPlayerLevel.Add(pId, Crate(pLevel, pCrate, std::move(pBoosters)));
}

void CConfigStaticRewardsBase::AddRewardCurrencyForChapterMilestone(ERewardForRoom pId, EChapterId pChapter, int pRoom,
                                                                    int pSoftCurrency, int pHardCurrency,
                                                                    int pHolyWater, int pLuckyWheelSpins,
                                                                    Boosters pBoosters) {
    AddMilestone(pId, pChapter,
                 Currency(pRoom, pSoftCurrency, pHardCurrency, pHolyWater, pLuckyWheelSpins, std::move(pBoosters)),
                 false);
}

void CConfigStaticRewardsBase::AddRewardForChapterMilestone(ERewardForRoom pId, EChapterId pChapter, int pRoom,
                                                            EItemId pItem, int pItemCount, Boosters pBoosters) {
    AddMilestone(pId, pChapter, Item(pRoom, pItem, pItemCount, std::move(pBoosters)), false);
}

void CConfigStaticRewardsBase::AddRewardCrateForChapterMilestone(ERewardForRoom pId, EChapterId pChapter, int pRoom,
                                                                 ERewardId pCrate, Boosters pBoosters) {
    AddMilestone(pId, pChapter, Crate(pRoom, pCrate, std::move(pBoosters)), false);
}

void CConfigStaticRewardsBase::AddRewardCurrencyForChapterHeroLevel(ERewardForRoom pId, EChapterId pChapter, int pLevel,
                                                                    int pSoftCurrency, int pHardCurrency,
                                                                    int pHolyWater, int pLuckyWheelSpins,
                                                                    Boosters pBoosters) {
    AddMilestone(pId, pChapter,
                 Currency(pLevel, pSoftCurrency, pHardCurrency, pHolyWater, pLuckyWheelSpins, std::move(pBoosters)),
                 true);
}

void CConfigStaticRewardsBase::AddRewardCrateForChapterHeroLevel(ERewardForRoom pId, EChapterId pChapter, int pLevel,
                                                                 ERewardId pCrate) {
    AddMilestone(pId, pChapter, Crate(pLevel, pCrate, {}), true);
}

void CConfigStaticRewardsBase::AddDropChancesPerChapter(EChapterId pChapter, float pCommon, float pUncommon,
                                                        float pRare, float pEpic, float pLegendary, float pMythic,
                                                        float pTranscendent) {
    dropChancesPerChapter.Set(pChapter, {{{ERarity::Common, pCommon},
                                          {ERarity::Uncommon, pUncommon},
                                          {ERarity::Rare, pRare},
                                          {ERarity::Epic, pEpic},
                                          {ERarity::Legendary, pLegendary},
                                          {ERarity::Mythic, pMythic},
                                          {ERarity::Transcendent, pTranscendent}}});
}
