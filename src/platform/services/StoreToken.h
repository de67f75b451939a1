#pragma once
#include "platform/core/Describe.h"
#include <optional>
#include <string>
#include <string_view>

// What the local store signs for each purchase, and the local game server checks before it gives anything.
struct StoreToken {
    DESCRIBED(StoreToken)
    std::string product;
    std::string transaction; // another one for each purchase

    std::string Sign() const;
    static std::optional<StoreToken> Check(std::string_view token); // none: nobody bought this here
};
