/*
 * Fills the lucky wheel with its eight parts and fifteen events through the two Add methods of the
 * base class. Parts are stored under their index, so the order of those calls doesn't decide which
 * part a lookup finds. Events have no key and are found by position, so the order of the rows is
 * the order of the events.
 */
#include "data/CConfigStaticLuckyWheel.h"
#include "data/Rows.h"
#include "data/ids/EChapterId.h"
#include <algorithm>

namespace {
struct SEventRow {
    // The rows use plain numbers and enums; the constructor of CLuckyWheelEvent takes them in this
    // same order.
    int stars;
    ERewardId reward;
    int seconds;
    int priority;
    EChapterId from;
};
// GetEvent(0) gives the first row, and 14 or more gives the last. A row inserted in the middle
// shifts all later events by one.
constexpr SEventRow events[] = {
    {10, ERewardId::LuckyWheelEventRewardSmall1, 1800, 10, EChapterId::Chapter1},
    {10, ERewardId::LuckyWheelEventRewardSmall2, 1800, 5, EChapterId::Chapter1},
    {10, ERewardId::LuckyWheelEventRewardSmall3, 1800, 5, EChapterId::Chapter1},
    {10, ERewardId::LuckyWheelEventRewardSmall4, 1800, 5, EChapterId::Chapter1},
    {10, ERewardId::LuckyWheelEventRewardSmall5, 1800, 10, EChapterId::Chapter1},
    {10, ERewardId::LuckyWheelEventRewardSmall6, 1800, 5, EChapterId::Chapter1},
    {10, ERewardId::LuckyWheelEventRewardSmall7, 1800, 5, EChapterId::Chapter1},
    {10, ERewardId::LuckyWheelEventRewardSmall8, 1800, 5, EChapterId::Chapter1},
    {30, ERewardId::LuckyWheelEventRewardMedium1, 3600, 10, EChapterId::Chapter1},
    {30, ERewardId::LuckyWheelEventRewardMedium2, 3600, 5, EChapterId::Chapter1},
    {30, ERewardId::LuckyWheelEventRewardMedium3, 3600, 5, EChapterId::Chapter1},
    {30, ERewardId::LuckyWheelEventRewardMedium4, 3600, 5, EChapterId::Chapter1},
    {100, ERewardId::LuckyWheelEventRewardBig1, 7200, 10, EChapterId::Chapter4},
    {100, ERewardId::LuckyWheelEventRewardBig2, 7200, 5, EChapterId::Chapter4},
    {100, ERewardId::LuckyWheelEventRewardBig3, 7200, 5, EChapterId::Chapter4},
};
} // namespace

CConfigStaticLuckyWheel::CConfigStaticLuckyWheel() {
    // The values are type, amount, priority and index. All eight parts have priority 2, so they
    // differ only in what they give.
    AddLuckyWheelPart({ELuckyWheelPartType::HolyWater, 1, 2, ELuckyWheelPartIndex::Part1});
    AddLuckyWheelPart({ELuckyWheelPartType::LuckyWheelStars, 5, 2, ELuckyWheelPartIndex::Part2});
    AddLuckyWheelPart({ELuckyWheelPartType::SoftCurrency, 20, 2, ELuckyWheelPartIndex::Part3});
    AddLuckyWheelPart({ELuckyWheelPartType::HolyWater, 3, 2, ELuckyWheelPartIndex::Part4});
    AddLuckyWheelPart({ELuckyWheelPartType::LuckyWheelStars, 2, 2, ELuckyWheelPartIndex::Part5});
    AddLuckyWheelPart({ELuckyWheelPartType::HolyWater, 8, 2, ELuckyWheelPartIndex::Part6});
    AddLuckyWheelPart({ELuckyWheelPartType::LuckyWheelStars, 1, 2, ELuckyWheelPartIndex::Part7});
    AddLuckyWheelPart({ELuckyWheelPartType::SoftCurrency, 100, 2, ELuckyWheelPartIndex::Part8});

    // The seconds widen from int to int64_t here, which braces allow because nothing can be lost.
    for (const SEventRow& row : events)
        AddLuckyWheelQuest({row.stars, row.reward, row.seconds, row.priority, row.from});
}
