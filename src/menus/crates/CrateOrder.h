// What comes out of a crate, and in which order.
#pragma once
#include "data/ids/ERarity.h"
#include "net/records/CTransportRewardData.h"
#include <optional>

enum class ECurrencyType : int32_t;

// An amount of a currency, or parts of an item.
struct SCrateContent {
    ECurrencyType currency{};
    int amount = 0;
    std::optional<CTransportRewardItem> item{};
    ERarity rarity = ERarity::Common;
};

namespace CrateOrder {
// Currencies first, then the items.
std::vector<SCrateContent> Contents(const CTransportRewardData& crate);
// The rarest item last.
std::vector<CTransportRewardItem> Items(const CTransportRewardData& crate);
} // namespace CrateOrder
