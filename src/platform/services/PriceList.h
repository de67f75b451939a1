#pragma once
#include "platform/core/Describe.h"
#include "platform/services/StoreProduct.h"

// What the local store sells, and for how much: `prices.json` in the data folder.
struct PriceList {
    DESCRIBED(PriceList)
    struct Row {
        DESCRIBED(Row)
        std::string title;
        std::string text;
        double price = 0;
        std::string currency = "USD";
    };
    OrderedMap<std::string, Row> products; // by id

    static PriceList Read();
    StoreProduct Product(std::string_view id) const; // not available when it has no row
};
