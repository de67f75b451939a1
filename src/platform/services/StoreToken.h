#pragma once
#include "platform/core/Describe.h"
#include <optional>
#include <string>
#include <string_view>

// Proof of a purchase. The local store signs it, and the local game server checks it before it delivers anything.
struct StoreToken {
    DESCRIBED(StoreToken)
    std::string product;
    std::string transaction; // unique id of the purchase

    std::string Sign() const;
    static std::optional<StoreToken> Check(std::string_view token); // none: invalid, or signed on another installation
};
