#pragma once
#include "platform/content/Record.h"
#include "platform/services/StoreProduct.h"

// What the local store sells, and for how much.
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

    // `prices.json` in the data folder, or else the one that came with the game.
    static std::vector<StoreProduct> Find(const std::vector<std::string>& ids);
    StoreProduct Product(std::string_view id) const; // not available when it has no row
};
