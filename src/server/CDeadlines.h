#pragma once
#include "platform/core/Describe.h"
#include <vector>

// What ends at a time of its own.
ENUM(EDeadline, int32_t, None, DailyQuests, WeeklyQuests, MonthlyQuests, Deals, Pass, WheelEvent, Arena, ArenaEvents,
     Ads, DailyReward, EntryReward, FreeCrate, AdPause, Booster, Offer, BonusPack)

// An end as it was under another date.
struct COtherDeadline {
    DESCRIBED(COtherDeadline)
    EDeadline what = EDeadline::None;
    int which = 0; // of its kind
    int64_t end = 0;
};

// Keeps ends right while the phone's date may be wrong. One that lies further ahead than it could counts as the latest
// that it could be. Which of two dates was the wrong one shows only later: the end comes back with the date it fits.
class CDeadlines {
    DESCRIBED(CDeadlines)

public:
    // Whether this end is still to come. `latest`: when it would be if all began now.
    bool IsAhead(EDeadline what, int64_t& end, int64_t now, int64_t latest, int which = 0);
    // The same for a pause that began at any time. A clock that is set back by less than that has only been put right:
    // what is told from now on counts.
    bool IsPausing(EDeadline what, int64_t& end, int64_t now, int64_t pause, int which = 0);

private:
    std::vector<COtherDeadline> others;
};
