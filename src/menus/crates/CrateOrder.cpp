/*
 * Turns a crate's rewards into the ordered list that is shown: currencies as RewardLook yields
 * them, then items by rising rarity.
 */
#include "menus/crates/CrateOrder.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/records/CConfigCurrency.h"
#include "menus/rewards/RewardLook.h"
#include <algorithm>

static ERarity RarityOf(const CTransportRewardItem& item) {
    return CConfigGameValues::items().GetRarityItem(item.itemId);
}

std::vector<CTransportRewardItem> CrateOrder::Items(const CTransportRewardData& crate) {
    std::vector<CTransportRewardItem> items = crate.rewards;
    // Sorts a copy, so the crate keeps its own order. The sort is stable: items of equal rarity
    // stay in the order in which the crate lists them.
    std::ranges::stable_sort(items, {}, &RarityOf);
    return items;
}

std::vector<SCrateContent> CrateOrder::Contents(const CTransportRewardData& crate) {
    std::vector<SCrateContent> contents;
    for (const auto& [currency, amount] : RewardLook::CurrenciesOf(crate))
        if (CResources::GetCurrency(currency)->Model.Object.IsAssigned()) // others can't be shown
            contents.push_back({.currency = currency, .amount = amount});
    for (const CTransportRewardItem& item : Items(crate))
        contents.push_back({.item = item, .rarity = RarityOf(item)});
    return contents;
}
