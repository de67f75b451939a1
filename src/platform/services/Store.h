#pragma once
#include "platform/services/Service.h"
#include "platform/services/StoreListener.h"
#include <span>
#include <string>
#include <vector>

// Sells products for real money, one at a time.
class Store : public ExternalService {
public:
    static std::unique_ptr<Store> MakeLocal();

    virtual void Start(std::vector<std::string> ids, StoreListener& listener) = 0;
    virtual const StoreProduct* Find(std::string_view id) const = 0; // null: unknown product, or not started yet
    virtual void Buy(std::string_view id) = 0;                       // the listener gets the result
};
