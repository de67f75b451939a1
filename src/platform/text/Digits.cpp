/*
 * Splits a number into its decimal digits and the position of the point: 1234.5 becomes "12345"
 * with point 4. The constructor produces the digits, and both its limit per type and Round go
 * through Cut. Cut also restores the form that At and IsZero rely on: no trailing zeros, and zero
 * without digits or sign.
 */
#include "platform/text/Digits.h"
#include <algorithm>
#include <charconv>
#include <cmath>

Digits::Digits(Number number) {
    char text[64];
    if (number.kind == Number::Signed || number.kind == Number::Unsigned) {
        auto size = static_cast<uint64_t>(number.whole);
        isNegative = number.kind == Number::Signed && number.whole < 0;
        // Unsigned subtraction also gives the size of the smallest int64_t, whose negation would
        // overflow.
        auto end = std::to_chars(text, std::end(text), isNegative ? 0 - size : size).ptr;
        digits.assign(text, end);
        point = static_cast<int>(digits.size());
        Cut(point);
        return;
    }
    // Many more digits than needed, so that Cut rounds the exact value.
    auto end = std::to_chars(text, std::end(text), std::abs(number.real), std::chars_format::scientific, 40).ptr;
    std::string_view all(text, end);
    size_t power = all.find('e');
    digits = all[0];
    // Skips the point: "1.5e+03" gives "15", and exponent 3 gives point 4.
    digits += all.substr(2, power - 2);
    int exponent = 0;
    std::from_chars(text + power + (all[power + 1] == '+' ? 2 : 1), end, exponent);
    point = exponent + 1;
    isNegative = number.real < 0;
    Cut(number.kind == Number::Float ? 7 : 15);
}

void Digits::Round(int decimals) { Cut(point + decimals); }

void Digits::Cut(int count) {
    // Happens for 0.04 without decimals: its point is -1, too small to round up.
    if (count < 0) {
        digits.clear();
    } else if (count < static_cast<int>(digits.size())) {
        bool up = digits[static_cast<size_t>(count)] >= '5';
        digits.resize(static_cast<size_t>(count));
        if (up) {
            // Nines carry over: 9.96 with one decimal keeps "99", which becomes "1" with point 2,
            // so 10.
            size_t last = digits.find_last_not_of('9');
            if (last == digits.npos) {
                digits = "1";
                ++point;
            } else {
                digits.resize(last + 1);
                ++digits[last];
            }
        }
    }
    digits.resize(digits.find_last_not_of('0') + 1);
    if (digits.empty() || digits[0] == '0') {
        digits.clear();
        point = 0;
        isNegative = false;
    }
}

std::string Group(std::string digits) {
    constexpr std::string_view all = "0123456789";
    const size_t first = digits.find_first_of(all);
    if (first != digits.npos)
        for (size_t index = std::min(digits.find_first_not_of(all, first), digits.size()); index > first + 3;)
            digits.insert(index -= 3, " ");
    return digits;
}
