#include "services/CAttribution.h"
#include "services/ads/CMediationAdsConfig.h"

DESCRIBE(CAttribution, Component)
END

void CAttribution::Init() {
    if (!std::exchange(initialized, true))
        Service<Attribution>().Start();
}
void CAttribution::SetCustomUserId(std::string_view userId) { Service<Attribution>().SetUser(userId); }
void CAttribution::SendEvent(std::string_view eventName, const Attribution::Attributes& attributes) {
    Service<Attribution>().Event(eventName, attributes);
}
// The service takes the network that paid for its platform, and the mediation between them for its network.
void CAttribution::LogAdRevenue(double revenue, std::string_view networkName, std::string_view unitId) {
    Service<Attribution>().AdRevenue({.platform = std::string(networkName),
                                      .revenue = revenue,
                                      .network = CMediationAdsConfig::Platform,
                                      .unit = std::string(unitId)});
}
void CAttribution::LogIap(const StoreProduct& product) { Service<Attribution>().Purchase(product); }
