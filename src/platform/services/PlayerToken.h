#pragma once
#include "platform/core/Describe.h"
#include <optional>
#include <string>
#include <string_view>

// What the local sign-in signs for its player, and the local game server checks.
struct PlayerToken {
    DESCRIBED(PlayerToken)
    std::string id;
    std::string name;

    std::string Sign() const;
    static std::optional<PlayerToken> Check(std::string_view token); // none: nobody signed in with this here
};
