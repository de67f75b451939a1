#pragma once
#include "platform/core/Describe.h"
#include <optional>
#include <string>
#include <string_view>

// Identifies a player. The local sign-in signs it, and the local game server checks it.
struct PlayerToken {
    DESCRIBED(PlayerToken)
    std::string id;
    std::string name;

    std::string Sign() const;
    static std::optional<PlayerToken> Check(std::string_view token); // none: invalid, or signed on another installation
};
