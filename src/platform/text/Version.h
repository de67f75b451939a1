#pragma once
#include <array>
#include <compare>
#include <optional>
#include <string_view>

// Two to four numbers, such as 1.24.3; missing ones count as 0.
struct Version {
    std::array<int, 4> numbers{};

    static std::optional<Version> Parse(std::string_view text);
    auto operator<=>(const Version&) const = default;
};
