#pragma once
#include "platform/core/Enum.h"
#include "platform/text/Text.h"
#include <array>
#include <type_traits>

// An argument of Format.
struct FormatArgument {
    enum Kind : uint8_t { Words, Digits, Name };

    FormatArgument(std::string_view text) : kind(Words), text(text) {}
    FormatArgument(const std::string& text) : kind(Words), text(text) {}
    FormatArgument(const char* text) : kind(Words), text(text ? text : "") {}
    FormatArgument(std::same_as<bool> auto yes) : kind(Words), text(yes ? "True" : "False") {}
    FormatArgument(char letter) : kind(Words), own(1, letter) {}
    template <class T>
    requires(std::is_arithmetic_v<T> && !std::is_same_v<T, bool>) FormatArgument(T number)
        : kind(Digits), number(number) {}
    template <class E>
    requires(std::is_enum_v<E>) FormatArgument(E value)
        : kind(Digits), number(static_cast<std::underlying_type_t<E>>(value)) {
        if constexpr (requires { DescribeEnum(value); }) {
            kind = Name;
            names = &EnumOf<E>;
        }
    }
    template <class T>
    FormatArgument(const std::optional<T>& value)
        : FormatArgument(value ? FormatArgument(*value) : FormatArgument("")) {}
    // Anything else that can be written as text.
    template <class T>
    requires(std::is_class_v<T>&& requires(const T& t) {
        { t.ToText() } -> std::convertible_to<std::string>;
    }) FormatArgument(const T& value)
        : kind(Words), own(value.ToText()) {}

    Kind kind;
    std::string_view text;
    std::string own;
    Number number = 0;
    const EnumType& (*names)() = nullptr;
};
std::string FormatAll(std::string_view pattern, std::span<const FormatArgument> arguments);

// Format("{0} / {1:D2}", ...). After the colon: D2 for at least two digits, N0 for grouped digits, or a pattern of
// ToText. For an invalid pattern or a missing argument, it logs an error and returns the pattern.
template <class... A> std::string Format(std::string_view pattern, const A&... arguments) {
    const std::array<FormatArgument, sizeof...(A)> list{FormatArgument(arguments)...};
    return FormatAll(pattern, list);
}
