/*
 * Stores the parts of the wheel in a map and its events in a vector, and looks both up again.
 * Callers count from 0 in both cases, although the map's keys start at 1.
 */
#include "data/CConfigStaticLuckyWheelBase.h"
#include "data/Rows.h"
#include <algorithm>

CConfigStaticLuckyWheelBase::CLuckyWheelPart::CLuckyWheelPart(ELuckyWheelPartType rewardType, int rewardValue,
                                                              int priority, ELuckyWheelPartIndex partIndex)
    : rewardType(rewardType), index(partIndex), rewardValue(rewardValue), priority(priority) {}

CConfigStaticLuckyWheelBase::CLuckyWheelEvent::CLuckyWheelEvent(int requiredStars, ERewardId reward,
                                                                int64_t timeLimitInSecs, int priority,
                                                                EChapterId minChapter)
    : requieredStars(requiredStars), reward(reward), minChapter(minChapter), priority(priority),
      timeLimitInSecs(timeLimitInSecs) {}

const CConfigStaticLuckyWheelBase::CLuckyWheelPart& CConfigStaticLuckyWheelBase::GetPart(int index) const {
    // Key 0 is None, so the index is moved up by one: 0 finds Part1 and 7 finds Part8.
    return RowOf("Lucky wheel", luckyWheelParts, static_cast<ELuckyWheelPartIndex>(index + 1));
}

const CConfigStaticLuckyWheelBase::CLuckyWheelEvent& CConfigStaticLuckyWheelBase::GetEvent(int index) const {
    // Only the upper end is limited: with 15 events, index 20 becomes 14. The size is cast to int
    // first, so that an empty list gives -1 and not a huge unsigned number.
    return EntryOf("Lucky wheel events", luckyWheelEvents,
                   std::min(index, static_cast<int>(luckyWheelEvents.size()) - 1));
}

// The key is taken from the part itself, so the two can't differ.
void CConfigStaticLuckyWheelBase::AddLuckyWheelPart(CLuckyWheelPart part) { luckyWheelParts.Add(part.index, part); }

void CConfigStaticLuckyWheelBase::AddLuckyWheelQuest(CLuckyWheelEvent event) { luckyWheelEvents.push_back(event); }
