#pragma once
#include "data/CConfigStaticItemBase.h"
#include "data/CConfigStaticRewardsBase.h"
#include <functional>
#include <vector>

// The possible content of a crate in a chapter. The server uses these ranges for the random content, and the info
// bubble shows them.
struct SCrateRanges {
    SCrateRanges(const CConfigStaticRewardsBase::CRewardChapterBased& crate, EChapterId chapter);

    int draws;
    SMinMax parts; // of each random item
    SMinMax gold, silver, holyWater;

private:
    SCrateRanges(const CConfigStaticRewardsBase::CRewardChapterBased& crate,
                 const CConfigStaticRewardsBase::CRewardsInChapter& content, EChapterId chapter);
};

using OwnsItem = std::function<bool(EItemId)>;

// True if this item can be a random reward in the chapter. Only players who have bought a premium weapon get more parts
// of it.
bool CanBeRolled(const CConfigStaticItemBase::CItemData& item, EItemType kinds, EChapterId chapter,
                 const OwnsItem& owns);

// A rarity that a crate can contain: its weight in the chapter, and its items.
struct SCrateChoice {
    ERarity rarity;
    float weight;
    std::vector<const CConfigStaticItemBase::CItemData*> items;
};
std::vector<SCrateChoice> CrateChoices(EItemType kinds, EChapterId chapter, const OwnsItem& owns = {});
