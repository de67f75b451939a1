/*
 * Tells whether a stored end is still to come, and corrects it in place when the date has jumped.
 * Since the replaced value moves to `others`, the caller's end and this list have to be stored
 * together.
 */
#include "server/CDeadlines.h"
#include <algorithm>

DESCRIBE(COtherDeadline)
    FIELDS(what, which, end)
END
DESCRIBE(CDeadlines)
    FIELDS(others)
END

bool CDeadlines::IsAhead(EDeadline what, int64_t& end, int64_t now, int64_t latest, int which) {
    auto fits = [=](int64_t time) { return time > now && time <= latest; };
    auto isSame = [=](const COtherDeadline& other) { return other.what == what && other.which == which; };
    if (fits(end))
        return true;
    auto returning =
        std::ranges::find_if(others, [&](const COtherDeadline& other) { return isSame(other) && fits(other.end); });
    if (returning != others.end()) {
        std::swap(end, returning->end);
        return true;
    }
    if (end <= now) {
        std::erase_if(others, isSame);
        return false;
    }
    // With now = 100, latest = 200 and end = 900, the end becomes 200 and 900 is kept. At now =
    // 850 and latest = 950, the 900 fits and comes back.
    others.push_back({what, which, std::exchange(end, latest)});
    return end > now;
}

bool CDeadlines::IsCoolingDown(EDeadline what, int64_t& end, int64_t now, int64_t cooldown, int which) {
    const int64_t latest = now + cooldown;
    if (end > latest && end < latest + cooldown)
        end = latest;
    return IsAhead(what, end, now, latest, which);
}
