/*
 * Holds the deals as a plain copy of one server record, which the constructor fills in a single
 * pass. A new record therefore means a new object.
 */
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

struct CTransportDailyDeals;
enum class EItemId : int32_t;

// Today's deals, in the order of the shop.
class CLocalInfoDailyDeals {
public:
    struct CLocalInfoDailyDealItem {
        EItemId Id = {};
        int Count = 0;
        bool operator==(const CLocalInfoDailyDealItem&) const = default;
    };
    struct CLocalInfoDailyDeal {
        std::string Guid;
        int GoldPrice = 0;
        int SilverPrice = 0;
        int GoldBonus = 0;
        int SilverBonus = 0;
        int BoughtCount = 0;
        std::vector<CLocalInfoDailyDealItem> Items;
        // Compares every field, so a change of BoughtCount alone makes two deals unequal.
        bool operator==(const CLocalInfoDailyDeal&) const = default;
    };

    CLocalInfoDailyDeals() = default;
    explicit CLocalInfoDailyDeals(const CTransportDailyDeals& data);

    CLocalInfoDailyDeal* operator[](std::string_view guid);
    // Null if every deal has a price. The pointer leads into `Deals` and must not be used after
    // that vector changes.
    CLocalInfoDailyDeal* GetFreeDeal();

    int64_t ValidUntil = 0;
    std::vector<CLocalInfoDailyDeal> Deals;
};
