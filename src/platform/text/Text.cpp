/*
 * Writes numbers as text, with or without a pattern, reads them back, and handles UTF-8 text
 * character by character. Both forms of ToText first deal with NaN and infinity, then let Digits
 * do the splitting and rounding. With a pattern, a Section counts the places of the chosen part
 * and then prints the digits into it. Functions that measure, cut or convert UTF-8 share
 * ForEachCharacter, so they agree on what one character is.
 */
#include "platform/text/Text.h"
#include "platform/text/Digits.h"
#include "platform/text/Utf8.h"
#include <algorithm>
#include <charconv>
#include <clocale>
#include <cmath>
#include <cstdlib>
#include <cwctype>

namespace {
// Must come before Digits is built, whose constructor looks for an exponent that these values
// don't have.
std::optional<std::string> Endless(Number number) {
    if (std::isnan(number.real))
        return "NaN";
    if (std::isinf(number.real))
        return number.real < 0 ? "-Infinity" : "Infinity";
    return std::nullopt;
}

std::string_view Trim(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n\v\f";
    size_t start = text.find_first_not_of(blanks);
    return start == text.npos ? "" : text.substr(start, text.find_last_not_of(blanks) - start + 1);
}

// Trims the text and removes a leading plus, which from_chars doesn't accept.
std::string_view Bare(std::string_view text) {
    text = Trim(text);
    // "+-5" keeps its plus and is refused later; without it, the text would pass as -5.
    if (text.size() > 1 && text[0] == '+' && text[1] != '-')
        text.remove_prefix(1);
    return text;
}

// One part of a pattern, such as "#0.0#": two whole places with at least one written, and two
// decimals with at least one written. It only views the pattern, which must outlive it.
struct Section {
    explicit Section(std::string_view text) : text(text) {
        bool behind = false, forced = false;
        for (char c : text) {
            if (c == '.') {
                behind = true;
            } else if (c == '%') {
                // Each percent sign moves the point by two places, so 0.25 is written as 25%.
                hundreds += 2;
            } else if (behind && (c == '0' || c == '#')) {
                ++decimals;
                if (c == '0')
                    least = decimals;
            } else if (c == '0' || c == '#') {
                // After the first 0, a # counts as a forced place too, so "0##" writes at least
                // three digits.
                forced = forced || c == '0';
                ++wholes;
                leastWhole += forced;
            }
        }
    }

    std::string Write(const Digits& number) const {
        std::string result;
        // Decimals to write: those left after rounding, but at least the forced ones. 1.5 has one,
        // so "0.00" gives 1.50 and "0.##" gives 1.5.
        int shown = std::max(least, static_cast<int>(number.digits.size()) - number.point);
        int digit = -std::max(wholes, number.point); // index of the next digit; negative before the decimal point
        bool begun = false, behind = false;
        auto write = [&] {
            // Leading zeros are skipped until a forced place or the first other digit; after that,
            // zeros are written. With "##0", 5 gives "5" and 105 gives "105".
            begun = begun || digit >= -leastWhole || number.At(digit) != '0';
            if (begun)
                result += number.At(digit);
            ++digit;
        };
        for (char c : text) {
            if (c == '.') {
                // For ".00" and 12.5, the 12 is written here.
                while (!behind && digit < 0) // the pattern has no digits before its point
                    write();
                // No point without decimals: "0.##" writes 3 as "3".
                if (!behind && shown > 0)
                    result += '.';
                behind = true;
                digit = 0;
            } else if (c != '0' && c != '#') {
                result += c;
            } else if (behind) {
                if (digit < shown)
                    result += number.At(digit);
                ++digit;
            } else {
                // Digits beyond those in the pattern are written before the first one.
                while (digit < -wholes)
                    write();
                write();
            }
        }
        return result;
    }

    std::string_view text;
    int hundreds = 0;
    int wholes = 0, leastWhole = 0;
    int decimals = 0, least = 0;
};
} // namespace

std::string ToText(Number number) {
    if (auto endless = Endless(number))
        return *endless;
    Digits shown(number);
    if (shown.IsZero())
        return "0";
    std::string result(shown.isNegative ? "-" : "");
    // The largest 64-bit number has 20 digits, so whole numbers never get an exponent.
    int most = number.kind == Number::Float ? 7 : number.kind == Number::Double ? 15 : 20;
    int size = static_cast<int>(shown.digits.size());
    // 0.0001 has point -3 and is written out; 0.00001 has point -4 and becomes 1E-05.
    if (shown.point > most || shown.point < -3) {
        int power = shown.point - 1;
        result += shown.digits[0];
        if (size > 1)
            result.append(".").append(shown.digits, 1);
        result += power < 0 ? "E-" : "E+";
        if (std::abs(power) < 10)
            result += '0';
        return result + std::to_string(std::abs(power));
    }
    // Starting at -1 at the latest puts the zero before 0.25. Going on while digit is negative
    // fills up 1200, which is stored as "12" with point 4.
    for (int digit = std::min(-shown.point, -1); digit < size - shown.point || digit < 0; ++digit) {
        if (digit == 0)
            result += '.';
        result += shown.At(digit);
    }
    return result;
}

std::string ToText(Number number, std::string_view pattern) {
    if (auto endless = Endless(number))
        return *endless;
    std::string_view parts[3];
    size_t count = 0;
    // The parts are for positive numbers, negative ones and zero. With <=, an empty part after the
    // last semicolon counts as well.
    for (size_t start = 0; count < 3 && start <= pattern.size(); ++count) {
        size_t end = std::min(pattern.find(';', start), pattern.size());
        parts[count] = pattern.substr(start, end - start);
        start = end + 1;
    }

    Digits exact(number);
    // The part for negative numbers brings its own sign: "0;(0)" writes -5 as (5). If it is empty,
    // the first part is used with a minus.
    bool isBelow = exact.isNegative && count > 1 && !parts[1].empty();
    Section section(parts[isBelow ? 1 : 0]);
    Digits shown = exact;
    // Moving the point multiplies exactly, without a new rounding error.
    shown.point += shown.IsZero() ? 0 : section.hundreds;
    shown.Round(section.decimals);
    // With "0;(0);none", -0.3 rounds to zero and gives "none". With fewer parts, the first one
    // writes it, without a minus.
    if (shown.IsZero()) // the section is chosen after rounding
        return Section(parts[count == 3 ? 2 : 0]).Write(shown);
    return (exact.isNegative && !isBelow ? "-" : "") + section.Write(shown);
}

std::string GroupDigits(int64_t number) { return Group(std::to_string(number)); }
std::string GroupDigits(std::string_view written) { return Group(std::string(written)); }

std::optional<int> ParseInt(std::string_view text) {
    text = Bare(text);
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number must fill the whole text: "12a" stops early and is refused, as is a value beyond
    // the range of int.
    if (error != std::errc() || end != text.data() + text.size())
        return std::nullopt;
    return number;
}

std::optional<float> ParseFloat(std::string_view text) {
    // strtof_l needs a terminated string, which a view doesn't guarantee.
    const std::string bare(Trim(text));
    if (bare.empty() || bare.find_first_not_of("0123456789+-.eE") != bare.npos) // excludes "inf", "nan" and "0x10"
        return std::nullopt;
    static const locale_t neutral = newlocale(LC_NUMERIC_MASK, "C", nullptr); // in others, 1.5 may be 1,5
    char* end = nullptr;
    const float number = strtof_l(bare.c_str(), &end, neutral);
    // "1-2" passes the check of characters above but leaves a rest at end. A value too large for
    // float arrives as infinity.
    return *end || std::isinf(number) ? std::nullopt : std::optional(number);
}

namespace {
// An invalid byte counts as one character.
template <class F> void ForEachCharacter(std::string_view text, F visit) {
    while (!text.empty()) {
        // At least one byte is taken, so the loop always moves on.
        size_t size = std::max<size_t>(CharacterSize(text), 1);
        if (!visit(text.substr(0, size)))
            return;
        text.remove_prefix(size);
    }
}
} // namespace

int Length(std::string_view text) {
    int count = 0;
    // The comparison only supplies the true that continues the walk.
    ForEachCharacter(text, [&](std::string_view) { return ++count > 0; });
    return count;
}

std::string First(std::string_view text, int count) {
    size_t size = 0;
    ForEachCharacter(text, [&](std::string_view character) {
        // Stops between characters, so none is cut apart. A count of zero or less gives an empty
        // text, a large one the whole text.
        if (count-- <= 0)
            return false;
        size += character.size();
        return true;
    });
    return std::string(text.substr(0, size));
}

std::string Upper(std::string_view text) {
    // C.UTF-8 knows all letters and is always installed.
    static const locale_t neutral = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    std::string result;
    result.reserve(text.size());
    ForEachCharacter(text, [&](std::string_view character) {
        // TakeCharacter shortens its argument, so it gets a copy and the original bytes stay
        // available below.
        std::string_view rest = character;
        char32_t letter = TakeCharacter(rest), upper = letter;
        // ASCII letters need no locale. If the locale couldn't be created, the other letters stay
        // as they are.
        if (letter < 0x80)
            upper -= letter >= 'a' && letter <= 'z' ? 'a' - 'A' : 0;
        else if (neutral)
            upper = towupper_l(letter, neutral);
        if (upper == letter)
            result += character;
        else
            AppendCharacter(result, upper);
        return true;
    });
    return result;
}

std::vector<uint8_t> ToAscii(std::string_view text) {
    std::vector<uint8_t> bytes;
    ForEachCharacter(text, [&](std::string_view c) {
        // One question mark per character, however many bytes it had.
        bytes.push_back(static_cast<uint8_t>(c[0]) < 0x80 ? static_cast<uint8_t>(c[0]) : '?');
        return true;
    });
    return bytes;
}

std::string FromAscii(std::span<const uint8_t> bytes) {
    std::string text;
    // Here each byte from 0x80 on gives its own question mark, so the length stays the same.
    for (uint8_t byte : bytes)
        text += byte < 0x80 ? static_cast<char>(byte) : '?';
    return text;
}
