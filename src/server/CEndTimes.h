#pragma once
#include "platform/core/Describe.h"
#include <vector>

// Everything that has an end time.
ENUM(EEndTime, int32_t, None, DailyQuests, WeeklyQuests, MonthlyQuests, Deals, Pass, WheelEvent, Arena, ArenaEvents,
     Ads, DailyReward, EntryReward, FreeCrate, AdPause, Booster, Offer, BonusPack)

// An end time that was replaced after a change of the clock.
struct COtherEnd {
    DESCRIBED(COtherEnd)
    EEndTime what = EEndTime::None;
    int which = 0; // index, if there are several of this kind
    int64_t end = 0;
};

// Keeps end times correct although the phone's clock may be wrong. An end that lies too far ahead is replaced by the
// latest possible one. The old value is kept, and returns if the clock does.
class CEndTimes {
    DESCRIBED(CEndTimes)

public:
    // Corrects `end` and returns it. `latest`: the end if the period began now.
    int64_t Correct(EEndTime what, int64_t& end, int64_t now, int64_t latest, int which = 0);
    // The same for a cooldown, which may have begun at any time. If the clock was set back by less than one cooldown,
    // it was probably corrected: the cooldown then starts again, and the old end is forgotten.
    void CorrectCooldown(EEndTime what, int64_t& end, int64_t now, int64_t cooldown, int which = 0);

private:
    std::vector<COtherEnd> others;
};
