/*
 * Decides whether an end is still ahead, trying the given value first, then the remembered ones of
 * the same kind and index, and finally `latest` as a cap.
 */
#include "server/CEnds.h"
#include <algorithm>

DESCRIBE(COtherEnd)
    FIELDS(what, which, end)
END
DESCRIBE(CEnds)
    FIELDS(others)
END

bool CEnds::IsAhead(EEnd what, int64_t& end, int64_t now, int64_t latest, int which) {
    auto fits = [=](int64_t time) { return time > now && time <= latest; };
    auto isSame = [=](const COtherEnd& other) { return other.what == what && other.which == which; };
    if (fits(end))
        return true;
    auto right = std::ranges::find_if(others, [&](const COtherEnd& other) { return isSame(other) && fits(other.end); });
    if (right != others.end()) {
        // The swap leaves the replaced end in the list, so it can return if the date changes back.
        std::swap(end, right->end);
        return true;
    }
    // The period is over and no remembered end fits, so those are dropped.
    if (end <= now) {
        std::erase_if(others, isSame);
        return false;
    }
    others.push_back({what, which, std::exchange(end, latest)});
    return end > now;
}

bool CEnds::IsPausing(EEnd what, int64_t& end, int64_t now, int64_t pause, int which) {
    const int64_t latest = now + pause;
    if (end > latest && end < latest + pause)
        end = latest;
    return IsAhead(what, end, now, latest, which);
}
