#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticBoosters.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticPerks.h"
#include "platform/maths/Maths.h"
#include <algorithm>

using Basics = CConfigStaticBasicValues;

int CAccountRules::GetUpgradePrice(const CConfigStaticItemBase::SLevelUpThreshold& pThreshold, int pBusinessmanPerks) {
    const EPerkId perk = pBusinessmanPerks == 1 ? EPerkId::Businessman : EPerkId::Businessman2; // or both
    const float saved = pBusinessmanPerks > 0 ? CConfigGameValues::perks().Share(perk) : 0;
    return RoundHalfEven((1 - saved) * static_cast<float>(pThreshold.silverPrice));
}

int CAccountRules::GetSilverForUpgradeAd(EChapterId pMaxSeenChapter) {
    return Basics::GetBalancedSoftCurrency(pMaxSeenChapter, 5000);
}

int CAccountRules::GetHealthPerHunterLevel(bool pIsInGoodShape) {
    return 10 + (pIsInGoodShape ? CConfigGameValues::perks()[EPerkId::GoodShape].Value : 0);
}

int CAccountRules::GetSkillPointsPerLevel(bool pIsGoodStudent) {
    return Basics::levelUpRewards.skillPointsPerLevelUp +
           (pIsGoodStudent ? CConfigGameValues::perks()[EPerkId::GoodStudent].Value : 0);
}

int CAccountRules::GetMaxEnergy(bool pHasMore, bool pHasEvenMore, bool pHasPremiumPass) {
    constexpr int ofPass = 5;
    const auto& perks = CConfigGameValues::perks();
    return Basics::maxEnergy + (pHasMore ? perks[EPerkId::MoreEnergy1].Value : 0) +
           (pHasEvenMore ? perks[EPerkId::MoreEnergy2].Value : 0) + (pHasPremiumPass ? ofPass : 0);
}

int CAccountRules::GetTimeToNextEnergy(bool pHasSpeedPerk) {
    const int saved = pHasSpeedPerk ? CConfigGameValues::perks()[EPerkId::EnergySpeedBoost].Value : 0;
    return Basics::timeToNextEnergy * (100 - saved) / 100;
}

float CAccountRules::GetBattlePassShare(int pPurchasedPasses) {
    constexpr float perPass = 0.02f, most = 0.2f;
    return std::clamp(perPass * static_cast<float>(pPurchasedPasses), 0.0f, most);
}

float CAccountRules::GetBoosterShare(EBoosterEffectType pEffect, int pPurchasedPasses,
                                     std::span<const EBoosterId> pRunning) {
    float share = GetBattlePassShare(pPurchasedPasses);
    for (EBoosterId id : pRunning)
        if (const CBoosterItem* booster = CConfigGameValues::boosters().GetBooster(id))
            if (booster->EffectType == pEffect)
                share += booster->Effect;
    return share;
}

CAccountRules::SPoints CAccountRules::GetPointsOf(EProductId pSpecialPack) {
    constexpr int skill = 20, perk = 2;
    const int first = static_cast<int>(EProductId::SkillsPerksSpecialPack1);
    const int last = static_cast<int>(EProductId::SkillsPerksSpecialPack3);
    const int pack = static_cast<int>(pSpecialPack);
    const int size = pack < first || pack > last ? 0 : pack - first + 1;
    return {size * skill, size * perk};
}

int CAccountRules::GetPassTier(int pKills) { return std::min(passTiers, pKills / killsPerTier + 1); }

int CAccountRules::GetExtraRewards(int pKills) {
    const int count = static_cast<int>(CConfigGameValues::battlePass().extraRewards.size());
    return std::clamp((pKills - killsOfPass) / killsPerExtraReward, 0, count);
}

int CAccountRules::GetUnclaimedPassRewards(int pKills, int pClaimedFree, int pClaimedPremium, bool pHasPremiumPass) {
    const int tier = GetPassTier(pKills);
    return tier + GetExtraRewards(pKills) - pClaimedFree + (pHasPremiumPass ? tier - pClaimedPremium : 0);
}

int CAccountRules::GetCompletedRooms(EChapterId pChapter, const SProgress& pProgress) {
    const auto& chapters = CConfigGameValues::chapters();
    const int order = chapters.GetChapterOrder(pChapter), highest = chapters.GetChapterOrder(pProgress.maxChapter);
    if (order == highest)
        return pProgress.completedRooms;
    return order < highest ? (*chapters[pChapter])[EArenaEvent::Standard]->roomsCount : 0;
}

bool CAccountRules::IsReached(const CConfigStaticRewardsBase::CRewardForChapterMilestone& pMilestone,
                              const SProgress& pProgress, int pHeroLevel) {
    return pMilestone.Level <=
           (pMilestone.IsForHeroMode ? pHeroLevel + 1 : GetCompletedRooms(pMilestone.Chapter, pProgress));
}

int CAccountRules::GetWheelPrize(const CConfigStaticLuckyWheelBase::CLuckyWheelPart& pPart, int pBet,
                                 EChapterId pMaxChapter) {
    const bool isSilver = pPart.rewardType == CConfigStaticLuckyWheelBase::ELuckyWheelPartType::SoftCurrency;
    return pBet * (isSilver ? Basics::GetBalancedSoftCurrency(pMaxChapter, pPart.rewardValue) : pPart.rewardValue);
}
