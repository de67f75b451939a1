#include "services/CAttribution.h"
#include "services/TellOutside.h"
#include "services/ads/CMediationAdsConfig.h"

DESCRIBE(CAttribution, Component)
END

void CAttribution::Init() {
    if (!std::exchange(initialized, true))
        TellOutside<Attribution>([](Attribution& service) { service.Start(); });
}
void CAttribution::SetCustomUserId(std::string_view userId) {
    TellOutside<Attribution>([&](Attribution& service) { service.SetUser(userId); });
}
void CAttribution::SendEvent(std::string_view eventName, const Attribution::Attributes& attributes) {
    TellOutside<Attribution>([&](Attribution& service) { service.Event(eventName, attributes); });
}
// The service takes the network that paid for its platform, and the mediation between them for its network.
void CAttribution::LogAdRevenue(double revenue, std::string_view networkName, std::string_view unitId) {
    TellOutside<Attribution>([&](Attribution& service) {
        service.AdRevenue({.platform = std::string(networkName),
                           .revenue = revenue,
                           .network = CMediationAdsConfig::Platform,
                           .unit = std::string(unitId)});
    });
}
void CAttribution::LogIap(const StoreProduct& product) {
    TellOutside<Attribution>([&](Attribution& service) { service.Purchase(product); });
}
