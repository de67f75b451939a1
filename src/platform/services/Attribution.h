#pragma once
#include "platform/core/OrderedMap.h"
#include "platform/services/Service.h"
#include "platform/services/StoreProduct.h"
#include <string>
#include <string_view>

// Ad revenue in the form that the attribution service expects.
struct AdRevenueData {
    std::string platform = {};
    std::string currency = "USD";
    double revenue = 0;
    std::string network = {};
    std::string unit = {};
};

// Determines which advertisement brought a player to the game.
class Attribution : public ExternalService {
public:
    static std::unique_ptr<Attribution> MakeLocal();

    using Attributes = OrderedMap<std::string, std::string>;
    virtual void Start() = 0;
    virtual void SetUser(std::string_view id) = 0;
    virtual void Event(std::string_view name, const Attributes& attributes = {}) = 0;
    virtual void Purchase(const StoreProduct& product) = 0;
    virtual void AdRevenue(const AdRevenueData& data) = 0; // callable from any thread
};
