#pragma once
#include <string>

// A product for real money, as described by the store.
struct StoreProduct {
    std::string id = {};
    std::string title = {};
    std::string text = {};
    std::string priceText = {}; // formatted by the store, such as "4.99 USD"
    double price = 0;
    std::string currency = {}; // ISO code
    bool isAvailable = false;
    std::string receipt = {}; // only for a purchase
};
