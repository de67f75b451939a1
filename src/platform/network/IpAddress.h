#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// An IPv4 or IPv6 address.
struct IpAddress {
    bool isV6 = false;
    std::array<uint8_t, 16> bytes{}; // IPv4 uses the first four

    static std::optional<IpAddress> Parse(std::string_view text);
    static IpAddress Loopback() { return {false, {127, 0, 0, 1}}; }
    std::string Text() const;
    bool IsNone() const { return bytes == std::array<uint8_t, 16>{}; }
};
