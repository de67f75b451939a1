#pragma once
#include "platform/text/Text.h"

// A number as decimal digits: 0.digits × 10^point. Zero has no digits.
struct Digits {
    explicit Digits(Number number); // limited to 7 digits for float and 15 for double

    // Rounds half away from zero to this many decimals.
    void Round(int decimals);
    bool IsZero() const { return digits.empty(); }
    char At(int digit) const { // 0 is the first decimal, -1 the last digit before the decimal point
        int index = point + digit;
        return index >= 0 && index < static_cast<int>(digits.size()) ? digits[static_cast<size_t>(index)] : '0';
    }

    std::string digits;
    int point = 0;
    bool isNegative = false;

private:
    void Cut(int count);
};

// Inserts spaces between thousands. Infinity and NaN stay unchanged.
std::string Group(std::string digits);
