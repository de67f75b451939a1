#pragma once
#include "data/CConfigStaticRewardsBase.h"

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
