#pragma once
#include <string>

// Something that is sold for real money, as the store describes it.
struct StoreProduct {
    std::string id = {};
    std::string title = {};
    std::string text = {};
    std::string priceText = {}; // as the store shows it, "4.99 USD"
    double price = 0;
    std::string currency = {}; // ISO code
    bool isAvailable = false;
    std::string receipt = {}; // of a purchase; empty otherwise
};
