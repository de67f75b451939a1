#pragma once
#include "data/ids/ERewardId.h"
#include "platform/core/OrderedMap.h"
#include <vector>

enum class EChapterId : int32_t;

// The lucky wheel in the menu, and its events.
class CConfigStaticLuckyWheelBase {
public:
    INNER_ENUM(ELuckyWheelPartType, int32_t, None = 0, SoftCurrency = 1, HolyWater = 2, LuckyWheelStars = 3)
    INNER_ENUM(ELuckyWheelPartIndex, int32_t, None = 0, Part1 = 1, Part2 = 2, Part3 = 3, Part4 = 4, Part5 = 5,
               Part6 = 6, Part7 = 7, Part8 = 8)

    struct CLuckyWheelPart {
        CLuckyWheelPart(ELuckyWheelPartType newRewardType, int newRewardValue, int newPriority,
                        ELuckyWheelPartIndex partIndex);

        ELuckyWheelPartType rewardType;
        ELuckyWheelPartIndex index;
        int rewardValue; // multiplied by the bet; silver also grows with the chapter
        int priority;
    };
    struct CLuckyWheelEvent {
        CLuckyWheelEvent(int requiredStars, ERewardId reward, int64_t timeLimitInSecs, int priority,
                         EChapterId minChapter);

        int requieredStars;
        ERewardId reward;
        EChapterId minChapter;
        int priority;
        int64_t timeLimitInSecs;
    };

    const CLuckyWheelPart& GetPart(int index) const;   // 0 to 7
    const CLuckyWheelEvent& GetEvent(int index) const; // the last one if the index is too high

    void AddLuckyWheelPart(CLuckyWheelPart part);
    void AddLuckyWheelQuest(CLuckyWheelEvent event);

    OrderedMap<ELuckyWheelPartIndex, CLuckyWheelPart> luckyWheelParts;
    std::vector<CLuckyWheelEvent> luckyWheelEvents;
};
