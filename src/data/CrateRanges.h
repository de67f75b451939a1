#pragma once
#include "data/CConfigStaticItemBase.h"
#include "data/CConfigStaticRewardsBase.h"
#include <vector>

// What a crate can hold in a chapter: the server draws from these ranges, and its info bubble shows them.
struct SCrateRanges {
    SCrateRanges(const CConfigStaticRewardsBase::CRewardChapterBased& crate, EChapterId chapter);

    int draws;
    SMinMax parts; // in each draw
    SMinMax gold, silver, holyWater;

private:
    SCrateRanges(const CConfigStaticRewardsBase::CRewardChapterBased& crate,
                 const CConfigStaticRewardsBase::CRewardsInChapter& content, EChapterId chapter);
};

// Whether chance can bring him this item.
bool CanBeDrawn(const CConfigStaticItemBase::CItemData& item, EItemType kinds, EChapterId chapter);

// A rarity of which a crate has something: its weight in the chapter, and the items.
struct SCrateChoice {
    ERarity rarity;
    float weight;
    std::vector<const CConfigStaticItemBase::CItemData*> items;
};
std::vector<SCrateChoice> CrateChoices(EItemType kinds, EChapterId chapter);
