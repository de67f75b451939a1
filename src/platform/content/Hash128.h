#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

// Identifies a version of a file.
struct Hash128 {
    std::array<uint8_t, 16> bytes{};

    static Hash128 Of(std::span<const uint8_t> bytes);
    static std::optional<Hash128> Parse(std::string_view text); // from 32 hexadecimal digits
    std::string Text() const;
    bool operator==(const Hash128&) const = default;
};
