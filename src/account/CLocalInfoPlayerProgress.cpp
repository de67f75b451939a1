/*
 * Stores the chapter progress that the player has been shown and checks whether a server record
 * can follow from it.
 */
#include "account/CLocalInfoPlayerProgress.h"
#include "data/ids/EChapterId.h"
#include "net/records/CTransportPlayerProgress.h"

DESCRIBE(CLocalInfoPlayerProgress)
    FIELDS(MaxChapter, MaxSeenChapter, LevelsInChapter, selectedChapter, beforeReward, unseenChapter, SwipeSeen)
END

CLocalInfoPlayerProgress::CLocalInfoPlayerProgress()
    : MaxChapter(EChapterId::Chapter1), MaxSeenChapter(EChapterId::Chapter1), unseenChapter(EChapterId::Chapter1) {}

void CLocalInfoPlayerProgress::Replace(const CTransportPlayerProgress& record, bool swipeSeen) {
    MaxChapter = selectedChapter = record.maxUnlockedChapter;
    beforeReward = EChapterId::None;
    MaxSeenChapter = record.maxSeenChapter;
    LevelsInChapter = record.completedRoomsInChapter;
    SwipeSeen = swipeSeen;
}

bool CLocalInfoPlayerProgress::IsConsistent(const CTransportPlayerProgress& record) const {
    const int chapter = static_cast<int>(MaxChapter), unlocked = static_cast<int>(record.maxUnlockedChapter);
    // With chapter 3 and 12 rooms shown, a record with chapter 3 and 12 or more rooms fits, and so
    // does chapter 4 with any number, since rooms count anew there. Chapter 5, or chapter 3 with
    // 11 rooms, doesn't.
    return unlocked >= chapter && unlocked <= chapter + 1 && record.maxSeenChapter >= MaxSeenChapter &&
           (unlocked != chapter || record.completedRoomsInChapter >= LevelsInChapter);
}
