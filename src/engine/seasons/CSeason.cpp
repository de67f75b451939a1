/*
 * Tells whether a day lies in a season, ignoring the year.
 */
#include "engine/seasons/CSeason.h"
#include "platform/scene/Time.h"

bool CSeason::IsActive() const { return IsActiveOn(std::chrono::floor<std::chrono::days>(Time::UtcNow())); }

bool CSeason::IsActiveOn(std::chrono::year_month_day day) const {
    // Makes dates comparable as month * 100 + day. A season from 1 December (1201) to 6 January
    // (106) has from > to, so 25 December (1225) passes the first test and 3 January (103) the
    // second.
    auto number = [](unsigned month, unsigned dayOfMonth) { return month * 100 + dayOfMonth; };
    unsigned today = number(unsigned(day.month()), unsigned(day.day()));
    unsigned from = number(unsigned(From.Month), unsigned(From.Day));
    unsigned to = number(unsigned(To.Month), unsigned(To.Day));
    return from > to ? today >= from || today <= to : today >= from && today <= to;
}
