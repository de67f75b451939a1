#include "data/CConfigStaticLuckyWheelBase.h"
#include "data/Rows.h"
#include <algorithm>

CConfigStaticLuckyWheelBase::CLuckyWheelPart::CLuckyWheelPart(ELuckyWheelPartType pRewardType, int pRewardValue,
                                                              int pPriority, ELuckyWheelPartIndex pPartIndex)
    : rewardType(pRewardType), index(pPartIndex), rewardValue(pRewardValue), priority(pPriority) {}

CConfigStaticLuckyWheelBase::CLuckyWheelEvent::CLuckyWheelEvent(int pRequieredStars, ERewardId pReward,
                                                                int64_t pTimeLimitInSecs, int pPriority,
                                                                EChapterId pMinChapter)
    : requieredStars(pRequieredStars), reward(pReward), minChapter(pMinChapter), priority(pPriority),
      timeLimitInSecs(pTimeLimitInSecs) {}

const CConfigStaticLuckyWheelBase::CLuckyWheelPart& CConfigStaticLuckyWheelBase::GetPart(int pIndex) const {
    return RowOf("Lucky wheel", luckyWheelParts, static_cast<ELuckyWheelPartIndex>(pIndex + 1));
}

const CConfigStaticLuckyWheelBase::CLuckyWheelEvent& CConfigStaticLuckyWheelBase::GetEvent(int pIndex) const {
    return EntryOf("Lucky wheel events", luckyWheelEvents,
                   std::min(pIndex, static_cast<int>(luckyWheelEvents.size()) - 1));
}

void CConfigStaticLuckyWheelBase::AddLuckyWheelPart(CLuckyWheelPart pPart) { luckyWheelParts.Add(pPart.index, pPart); }

void CConfigStaticLuckyWheelBase::AddLuckyWheelQuest(CLuckyWheelEvent pEvent) { luckyWheelEvents.push_back(pEvent); }
