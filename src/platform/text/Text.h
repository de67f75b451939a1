// Formats and parses numbers and text, independent of the machine's language. Text is UTF-8; lengths count characters.
#pragma once
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// A number that remembers its type.
struct Number {
    enum Kind : uint8_t { Float, Double, Signed, Unsigned };

    constexpr Number(float x) : kind(Float), real(x) {}
    constexpr Number(double x) : kind(Double), real(x) {}
    template <std::signed_integral T> constexpr Number(T x) : kind(Signed), whole(x) {}
    template <std::unsigned_integral T> constexpr Number(T x) : kind(Unsigned), whole(static_cast<int64_t>(x)) {}

    Kind kind;
    double real = 0;
    int64_t whole = 0;
};

// Up to 7 digits for float and 15 for double: 0.1, 1234567, 1.5E+08, 1.5E-05.
std::string ToText(Number number);

// Formats with a pattern such as "+0.##;-0.##;". `0` is always a digit, `#` only if it is significant; `%` multiplies
// by 100; other characters are copied. Up to three sections are for positive, negative and zero values, chosen after
// rounding.
std::string ToText(Number number, std::string_view pattern);

std::string GroupDigits(int64_t number);           // for example -1 234 567
std::string GroupDigits(std::string_view written); // for example +1 234.5

// None if the text isn't a number; spaces around it are allowed.
std::optional<int> ParseInt(std::string_view text);
std::optional<float> ParseFloat(std::string_view text);

int Length(std::string_view text);
std::string First(std::string_view text, int count);
std::string Upper(std::string_view text); // independent of the language

// Characters outside ASCII become `?`.
std::vector<uint8_t> ToAscii(std::string_view text);
std::string FromAscii(std::span<const uint8_t> bytes);
