/*
 * Works out what a crate can hold in a given chapter: the ranges of its amounts, and the items
 * that may drop. SCrateRanges scales the chapter's rewards by the crate's factor, while holy water
 * is taken over unscaled. CrateChoices goes through the chapter's rarities and uses CanBeRolled to
 * filter the items of each.
 */
#include "data/CrateRanges.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticRewards.h"
#include "data/ids/Flags.h"
#include "platform/maths/Maths.h"
#include <algorithm>

namespace {
constexpr float silverSpread = 0.2f; // in both directions

SMinMax Scaled(const CConfigStaticRewardsBase::CRewardChapterBased& crate, SMinMax range) {
    auto scaled = [&](int amount) { return Floor(crate.globalModificator * static_cast<float>(amount)); };
    return {scaled(range.min), scaled(range.max)};
}

// Balances the amount for the chapter first and widens it after, so the spread is a share of the
// balanced sum: 100 gives 80 as the lower end and 120 as the upper.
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

// A premium item passes only if owns is set and confirms it, so with an empty owns no premium item
// can drop.
bool CanBeRolled(const CConfigStaticItem::CItemData& item, EItemType kinds, EChapterId chapter, const OwnsItem& owns) {
    return (!item.isPremium || (owns && owns(item.id))) && Overlaps(item.type, kinds) &&
           CConfigStaticChapter::IsChapterBiggerOrEqual(chapter, item.unlockChapter);
}

std::vector<SCrateChoice> CrateChoices(EItemType kinds, EChapterId chapter, const OwnsItem& owns) {
    std::vector<SCrateChoice> choices;
    for (const auto& [rarity, weight] : CConfigGameValues::rewards().GetDropChancesPerChapter(chapter)) {
        const auto* all = CConfigGameValues::items().itemsByRarity.Find(rarity);
        if (!all || weight <= 0)
            continue;
        SCrateChoice choice{rarity, weight, {}};
        std::ranges::copy_if(*all, std::back_inserter(choice.items),
                             [&](const auto* item) { return CanBeRolled(*item, kinds, chapter, owns); });
        // A rarity with no item left is dropped, so a choice in the result has at least one item.
        // The other weights stay as they are and needn't add up to the chapter's full sum.
        if (!choice.items.empty())
            choices.push_back(std::move(choice));
    }
    return choices;
}
