#pragma once
#include "platform/text/Text.h"

// A number as its decimal digits: 0.digits × 10^point. Zero has none.
struct Digits {
    explicit Digits(Number number); // cut to what its kind can tell: 7, 15 or all digits

    // Rounds half away from zero to this many digits behind the decimal point.
    void Round(int decimals);
    bool IsZero() const { return digits.empty(); }
    char At(int place) const { // 0 is the first digit behind the decimal point, -1 the one before it
        int index = point + place;
        return index >= 0 && index < static_cast<int>(digits.size()) ? digits[static_cast<size_t>(index)] : '0';
    }

    std::string digits;
    int point = 0;
    bool isNegative = false;

private:
    void Cut(int count);
};

// Blanks between thousands; leaves words for endless numbers alone.
std::string Group(std::string digits);
