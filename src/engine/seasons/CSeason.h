#pragma once
#include "engine/seasons/ESeason.h"
#include <chrono>

// A part of the year that repeats every year. Both dates are included.
class CSeason {
public:
    struct SDate {
        int Day;
        int Month;
        bool operator==(const SDate&) const = default;
    };
    CSeason(ESeason id, SDate from, SDate to) : Id(id), From(from), To(to) {}

    bool IsActive() const; // today, in UTC
    bool IsActiveOn(std::chrono::year_month_day day) const;

    ESeason Id;
    SDate From;
    SDate To; // if it is before From, the season includes New Year
};
