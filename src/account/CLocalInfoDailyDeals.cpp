/*
 * Converts the server's record of daily deals into the shop's own structures and finds deals by
 * guid or by a price of zero.
 */
#include "account/CLocalInfoDailyDeals.h"
#include "net/records/CTransportDailyDeals.h"
#include <algorithm>

CLocalInfoDailyDeals::CLocalInfoDailyDeals(const CTransportDailyDeals& data) : ValidUntil(data.validUntil) {
    for (const CTransportDailyDeal& deal : data.deals) {
        // The values must follow the order of the fields in CLocalInfoDailyDeal: hard currency
        // becomes gold, soft currency silver.
        Deals.push_back({deal.guid,
                         deal.hardCurrencyPrice,
                         deal.softCurrencyPrice,
                         deal.hardCurrencyBonus,
                         deal.softCurrencyBonus,
                         deal.boughtsCount,
                         {}});
        for (const STransportDailyDealItem& item : deal.items)
            Deals.back().Items.push_back({item.id, item.count});
    }
}

CLocalInfoDailyDeals::CLocalInfoDailyDeal* CLocalInfoDailyDeals::operator[](std::string_view guid) {
    return FindIn(Deals, guid, &CLocalInfoDailyDeal::Guid);
}

CLocalInfoDailyDeals::CLocalInfoDailyDeal* CLocalInfoDailyDeals::GetFreeDeal() {
    // Both prices must be 0; BoughtCount isn't checked, so a deal already taken is still found.
    auto deal = std::ranges::find_if(Deals, [](const auto& one) { return one.GoldPrice == 0 && one.SilverPrice == 0; });
    return deal == Deals.end() ? nullptr : &*deal;
}
