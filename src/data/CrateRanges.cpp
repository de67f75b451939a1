#include "data/CrateRanges.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticRewards.h"
#include "platform/maths/Maths.h"

namespace {
constexpr float silverSpread = 0.2f; // to both sides

SMinMax Scaled(const CConfigStaticRewardsBase::CRewardChapterBased& crate, SMinMax range) {
    auto scaled = [&](int amount) { return Floor(crate.globalModificator * static_cast<float>(amount)); };
    return {scaled(range.min), scaled(range.max)};
}

SMinMax Spread(SMinMax range, EChapterId chapter) {
    auto widened = [=](int amount, float share) {
        const int balanced = CConfigStaticBasicValues::GetBalancedSoftCurrency(chapter, amount);
        return balanced + Floor(static_cast<float>(balanced) * share);
    };
    return {widened(range.min, -silverSpread), widened(range.max, silverSpread)};
}
} // namespace

SCrateRanges::SCrateRanges(const CConfigStaticRewardsBase::CRewardChapterBased& crate,
                           const CConfigStaticRewardsBase::CRewardsInChapter& content, EChapterId chapter)
    : draws(crate.totalItems), parts(Scaled(crate, {content.GetMinCards(), content.GetMaxCards()})),
      gold(Scaled(crate, content.hardCurrencyBonus)), silver(Spread(Scaled(crate, content.softCurrencyBonus), chapter)),
      holyWater(content.holyWater) {}

SCrateRanges::SCrateRanges(const CConfigStaticRewardsBase::CRewardChapterBased& crate, EChapterId chapter)
    : SCrateRanges(crate, CConfigGameValues::rewards()[chapter], chapter) {}
