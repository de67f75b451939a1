/*
 * Brings a stored end into the range after `now` up to `latest`, by exchanging it with a
 * remembered one that fits or by cutting it to `latest`. An end that has passed is left as it is.
 */
#include "server/CEndTimes.h"
#include <algorithm>

DESCRIBE(COtherEnd)
    FIELDS(what, which, end)
END
DESCRIBE(CEndTimes)
    FIELDS(others)
END

int64_t CEndTimes::Correct(EEndTime what, int64_t& end, int64_t now, int64_t latest, int which) {
    auto fits = [=](int64_t time) { return time > now && time <= latest; };
    auto isSame = [=](const COtherEnd& other) { return other.what == what && other.which == which; };
    if (fits(end))
        return end;
    auto returning =
        std::ranges::find_if(others, [&](const COtherEnd& other) { return isSame(other) && fits(other.end); });
    if (returning != others.end()) {
        std::swap(end, returning->end);
        return end;
    }
    if (end <= now)
        std::erase_if(others, isSame);
    else
        others.push_back({what, which, std::exchange(end, latest)});
    return end;
}

void CEndTimes::CorrectCooldown(EEndTime what, int64_t& end, int64_t now, int64_t cooldown, int which) {
    const int64_t latest = now + cooldown;
    // With a cooldown of 100 at now = 1000, an end of 1150 becomes 1100 and isn't remembered; one
    // of 1300 is left to Correct, which keeps it.
    if (end > latest && end < latest + cooldown)
        end = latest;
    Correct(what, end, now, latest, which);
}
