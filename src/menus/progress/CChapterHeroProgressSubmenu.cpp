/*
 * Feeds a progress track with the hero levels of the shown chapter. Hero and room rewards share
 * one list per chapter, so they are told apart by IsForHeroMode, and both are named and claimed as
 * room rewards. The levels of the same milestones also determine the scale of the line.
 */
#include "menus/progress/CChapterHeroProgressSubmenu.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "menus/progress/CProgressMenu.h"

DESCRIBE(CChapterHeroProgressSubmenu, CProgressTrack)
    FIELDS(maxGapBetweenRewards)
END

CRewardClaims::SName CChapterHeroProgressSubmenu::NameOf(int rewardId) const {
    return {CRewardClaims::EKind::Room, rewardId};
}

EChapterId CChapterHeroProgressSubmenu::Chapter() const { return CProgressMenu::ShownChapter(); }

int CChapterHeroProgressSubmenu::LineValue() const { return Account().heroLevels[Chapter()] + 1; }

// New levels arrive before the menu is created, so the account stores the value shown last.
int& CChapterHeroProgressSubmenu::Seen(EChapterId chapter) {
    // On the first visit the current level becomes the one seen. The result refers to the stored
    // entry, so the caller can write a new level through it.
    OrderedMap<EChapterId, int>& seen = Account().heroLevels.seen;
    if (!seen.Find(chapter))
        seen.Set(chapter, LineValue());
    return *seen.Find(chapter);
}

void CChapterHeroProgressSubmenu::InitRewards() {
    if (const auto* milestones = CConfigGameValues::rewards().GetAllRewardsForChapter(Chapter()))
        for (const auto& [id, reward] : *milestones)
            if (reward.IsForHeroMode)
                AddReward(static_cast<int>(id), reward);
}

bool CChapterHeroProgressSubmenu::HasClaimed(int rewardId) const {
    return Account().HasClaimedReward(static_cast<ERewardForRoom>(rewardId));
}

CProgressLine::InterpolationMap CChapterHeroProgressSubmenu::CalculateInterpolationMap() const {
    std::vector<int> levels;
    if (const auto* milestones = CConfigGameValues::rewards().GetAllRewardsForChapter(Chapter()))
        for (const auto& [id, reward] : *milestones)
            if (reward.IsForHeroMode)
                levels.push_back(reward.Level);
    std::ranges::sort(levels);
    return MapFor(levels, maxGapBetweenRewards);
}

// Each entry holds the start of a stretch and the length of one level in it. With rewards at 5 and
// 25 and a longest gap of 5, the entries are (0, 1), (5, 0.25) and (25, 1): the 20 levels in
// between take the length of 5.
CProgressLine::InterpolationMap CChapterHeroProgressSubmenu::MapFor(const std::vector<int>& rewardedLevels,
                                                                    int longestGap) {
    CProgressLine::InterpolationMap map;
    int last = 0;
    for (int level : rewardedLevels) {
        // A second reward at the same level, or one at level 0, would divide by zero.
        if (level == last)
            continue;
        map.push_back({static_cast<float>(last),
                       std::min(1.0f, static_cast<float>(longestGap) / static_cast<float>(level - last))});
        last = level;
    }
    // After the last reward the scale is normal. Without rewards this is the only entry, and
    // lengths equal levels.
    map.push_back({static_cast<float>(last), 1});
    return map;
}

void CChapterHeroProgressSubmenu::LockedMessage() { Explain("Menu.Progress.Chapters.Hero.Locked"); }
