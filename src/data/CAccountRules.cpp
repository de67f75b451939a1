/*
 * Computes prices, limits and rewards from the balancing tables and from what the caller knows
 * about the account. The functions keep no state and change nothing, so the caller has to pass
 * current counts and flags and store the results itself. Battle pass rewards build on the tier and
 * the extra rewards, and milestones build on the completed rooms.
 */
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticBoosters.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticPerks.h"
#include "platform/maths/Maths.h"
#include <algorithm>

using Basics = CConfigStaticBasicValues;

int CAccountRules::GetUpgradePrice(const CConfigStaticItemBase::SLevelUpThreshold& threshold, int businessmanPerks) {
    // Its value applies to both together.
    const EPerkId perk = businessmanPerks == 1 ? EPerkId::Businessman : EPerkId::Businessman2;
    const float saved = businessmanPerks > 0 ? CConfigGameValues::perks().Share(perk) : 0;
    // A tie goes to the even number: with a share of 0.25, a price of 30 gives 22.5 and becomes
    // 22, while 10 gives 7.5 and becomes 8.
    return RoundHalfEven((1 - saved) * static_cast<float>(threshold.silverPrice));
}

int CAccountRules::GetSilverForUpgradeAd(EChapterId maxSeenChapter) {
    return Basics::GetBalancedSoftCurrency(maxSeenChapter, 5000);
}

int CAccountRules::GetHealthPerChampionLevel(bool isInGoodShape) {
    return 10 + (isInGoodShape ? CConfigGameValues::perks()[EPerkId::GoodShape].Value : 0);
}

int CAccountRules::GetSkillPointsPerLevel(bool isGoodStudent) {
    return Basics::levelUpRewards.skillPointsPerLevelUp +
           (isGoodStudent ? CConfigGameValues::perks()[EPerkId::GoodStudent].Value : 0);
}

int CAccountRules::GetMaxEnergy(bool hasMore, bool hasEvenMore, bool hasPremiumPass) {
    const auto& perks = CConfigGameValues::perks();
    return Basics::maxEnergy + (hasMore ? perks[EPerkId::MoreEnergy1].Value : 0) +
           (hasEvenMore ? perks[EPerkId::MoreEnergy2].Value : 0) + (hasPremiumPass ? premiumPassEnergy : 0);
}

int CAccountRules::GetTimeToNextEnergy(bool hasSpeedPerk) {
    const int saved = hasSpeedPerk ? CConfigGameValues::perks()[EPerkId::EnergySpeedBoost].Value : 0;
    // The multiplication comes first, because (100 - saved) / 100 alone would be 0 in integers for
    // a saving of 1 to 100.
    return Basics::timeToNextEnergy * (100 - saved) / 100;
}

float CAccountRules::GetBattlePassShare(int purchasedPasses) {
    constexpr float perPass = 0.02f, most = 0.2f;
    // Three passes give 0.06; from the tenth pass on, the share stays at 0.2.
    return std::clamp(perPass * static_cast<float>(purchasedPasses), 0.0f, most);
}

float CAccountRules::GetBoosterShare(EBoosterEffectType effect, int purchasedPasses,
                                     std::span<const EBoosterId> running) {
    // The shares are added, not multiplied: three passes and a matching booster of 0.3 give 0.36.
    // Unknown ids and boosters of another effect add nothing, but an id listed twice counts twice.
    float share = GetBattlePassShare(purchasedPasses);
    for (EBoosterId id : running)
        if (const CBoosterItem* booster = CConfigGameValues::boosters().GetBooster(id))
            if (booster->EffectType == effect)
                share += booster->Effect;
    return share;
}

CAccountRules::SPoints CAccountRules::GetPointsOf(EProductId specialPack) {
    constexpr int skill = 20, perk = 2;
    const int first = static_cast<int>(EProductId::SkillsPerksSpecialPack1);
    const int last = static_cast<int>(EProductId::SkillsPerksSpecialPack3);
    const int pack = static_cast<int>(specialPack);
    // Needs consecutive ids for the three packs. The second pack has size 2, which gives 40 skill
    // points and 4 perk points.
    const int size = pack < first || pack > last ? 0 : pack - first + 1;
    return {size * skill, size * perk};
}

// 0 kills are tier 1, 250 are tier 2, and 5750 reach tier 24, the last.
int CAccountRules::GetPassTier(int kills) { return std::min(passTiers, kills / killsPerTier + 1); }

int CAccountRules::GetExtraRewards(int kills) {
    const int count = static_cast<int>(CConfigGameValues::battlePass().extraRewards.size());
    // The pass ends at 250 * 23 = 5750 kills, so the first extra reward comes at 6350. Fewer kills
    // must not give a negative count.
    return std::clamp((kills - killsOfPass) / killsPerExtraReward, 0, count);
}

int CAccountRules::GetUnclaimedPassRewards(int kills, int claimedFree, int claimedPremium, bool hasPremiumPass) {
    const int tier = GetPassTier(kills);
    // Extra rewards belong to the free track only. With 500 kills (tier 3), 1 free and 2 premium
    // rewards claimed, a premium owner has 2 + 1 = 3 left.
    return tier + GetExtraRewards(kills) - claimedFree + (hasPremiumPass ? tier - claimedPremium : 0);
}

int CAccountRules::GetCompletedRooms(EChapterId chapter, const SProgress& progress) {
    const auto& chapters = CConfigGameValues::chapters();
    const int order = chapters.GetChapterOrder(chapter), highest = chapters.GetChapterOrder(progress.maxChapter);
    if (order == highest)
        return progress.completedRooms;
    // A chapter before the highest one counts as complete, with all rooms of its standard event; a
    // later one has none.
    return order < highest ? (*chapters[chapter])[EArenaEvent::Standard]->roomsCount : 0;
}

bool CAccountRules::IsReached(const CConfigStaticRewardsBase::CRewardForChapterMilestone& milestone,
                              const SProgress& progress, int heroLevel) {
    // Hero milestones ignore the chapter. The + 1 means that hero level 0 already reaches a
    // milestone of level 1.
    return milestone.Level <=
           (milestone.IsForHeroMode ? heroLevel + 1 : GetCompletedRooms(milestone.Chapter, progress));
}

int CAccountRules::GetWheelPrize(const CConfigStaticLuckyWheelBase::CLuckyWheelPart& part, int bet,
                                 EChapterId maxChapter) {
    const bool isSilver = part.rewardType == CConfigStaticLuckyWheelBase::ELuckyWheelPartType::SoftCurrency;
    // Only silver is balanced by chapter; the bet multiplies either kind of prize.
    return bet * (isSilver ? Basics::GetBalancedSoftCurrency(maxChapter, part.rewardValue) : part.rewardValue);
}
