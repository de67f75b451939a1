/*
 * Feeds a progress track with the rooms of the shown chapter and the rewards not meant for hero
 * mode. The spacing of the marks on the line depends on how close the rewards are:
 * SmallestIntervalBetweenRewards finds the closest pair and LevelsInSegment picks a spacing that
 * fits. OnBuilt passes the chapter on to the panel with its bonuses.
 */
#include "menus/progress/CChapterProgressSubmenu.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticRewards.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/progress/CChapterInfo.h"
#include "menus/progress/CProgressMenu.h"

DESCRIBE(CChapterProgressSubmenu, CProgressTrack)
    FIELDS(chapterInfo)
    ATTRIBUTES(NEEDED(chapterInfo))
END

CRewardClaims::SName CChapterProgressSubmenu::NameOf(int rewardId) const {
    return {CRewardClaims::EKind::Room, rewardId};
}

EChapterId CChapterProgressSubmenu::Chapter() const { return CProgressMenu::ShownChapter(); }

int CChapterProgressSubmenu::Levels() const {
    return (*CConfigGameValues::chapters()[Chapter()])[EArenaEvent::Standard]->roomsCount;
}

// The account stores the highest chapter and the levels in it; the shared rule turns this pair
// into the rooms completed in the shown chapter.
int CChapterProgressSubmenu::LineValue() const {
    const CLocalInfoPlayerProgress& progress = Account().playerProgress;
    return CAccountRules::GetCompletedRooms(Chapter(), {progress.MaxChapter, progress.LevelsInChapter});
}

void CChapterProgressSubmenu::InitRewards() {
    if (const auto* milestones = CConfigGameValues::rewards().GetAllRewardsForChapter(Chapter()))
        for (const auto& [id, reward] : *milestones)
            if (!reward.IsForHeroMode)
                AddReward(static_cast<int>(id), reward);
}

bool CChapterProgressSubmenu::HasClaimed(int rewardId) const {
    return Account().HasClaimedReward(static_cast<ERewardForRoom>(rewardId));
}

int CChapterProgressSubmenu::SmallestIntervalBetweenRewards() const {
    std::vector<int> rooms;
    if (const auto* milestones = CConfigGameValues::rewards().GetAllRewardsForChapter(Chapter()))
        for (const auto& [id, reward] : *milestones)
            if (!reward.IsForHeroMode)
                rooms.push_back(reward.Level);
    std::ranges::sort(rooms);
    // With fewer than two rewards, the result is the number of rooms. The stretch before the first
    // reward doesn't count.
    int smallest = Levels();
    for (size_t i = 1; i < rooms.size(); i++)
        smallest = std::min(smallest, rooms[i] - rooms[i - 1]);
    return smallest;
}

// Rewards in rooms 10, 20 and 27 have a smallest interval of 7, so 10 is too long and 5 is chosen.
// Two rewards in one room give 0 and thus 1.
int CChapterProgressSubmenu::LevelsInSegment(int smallestInterval) {
    for (int levels : {10, 5, 2})
        if (levels <= smallestInterval)
            return levels;
    return 1;
}

void CChapterProgressSubmenu::OnBuilt() { chapterInfo->Set(Chapter()); }

void CChapterProgressSubmenu::LockedMessage() { Explain("Menu.Progress.Chapters.Locked"); }
