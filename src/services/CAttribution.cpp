/*
 * Forwards the game's reports to the attribution service through TryCallService; only Init keeps
 * state, while the report methods are static and don't check whether the service was started.
 */
#include "services/CAttribution.h"
#include "services/TryCallService.h"
#include "services/ads/CMediationAdsConfig.h"

DESCRIBE(CAttribution, Component)
END

void CAttribution::Init() {
    // The flag is set before the call, so a start that fails isn't tried again by a later Init.
    if (!std::exchange(initialized, true))
        TryCallService<Attribution>([](Attribution& service) { service.Start(); });
}
void CAttribution::SetCustomUserId(std::string_view userId) {
    TryCallService<Attribution>([&](Attribution& service) { service.SetUser(userId); });
}
void CAttribution::SendEvent(std::string_view eventName, const Attribution::Attributes& attributes) {
    TryCallService<Attribution>([&](Attribution& service) { service.Event(eventName, attributes); });
}
// The service expects the paying network in `platform`, and the mediation in `network`.
void CAttribution::LogAdRevenue(double revenue, std::string_view networkName, std::string_view unitId) {
    TryCallService<Attribution>([&](Attribution& service) {
        // The strings are copied into the report, so the caller's views only have to last for this
        // call.
        service.AdRevenue({.platform = std::string(networkName),
                           .revenue = revenue,
                           .network = CMediationAdsConfig::Platform,
                           .unit = std::string(unitId)});
    });
}
void CAttribution::LogIap(const StoreProduct& product) {
    TryCallService<Attribution>([&](Attribution& service) { service.Purchase(product); });
}
