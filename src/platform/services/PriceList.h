#pragma once
#include "platform/content/Record.h"
#include "platform/services/StoreProduct.h"

// Prices of the local store.
class PriceList : public Record {
    DESCRIBED(PriceList)

public:
    struct Row {
        DESCRIBED(Row)
        std::string title;
        std::string text;
        double price = 0;
        std::string currency = "USD";
    };
    OrderedMap<std::string, Row> products; // by id

    // Uses `prices.json` in the data folder, or else the price list of the game.
    static std::vector<StoreProduct> Find(const std::vector<std::string>& ids);
    StoreProduct Product(std::string_view id) const; // unavailable if the list has no such product
};
