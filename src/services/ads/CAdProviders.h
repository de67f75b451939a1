#pragma once
#include "services/ads/IAdProvider.h"
#include <vector>

// All ad providers, in order of preference.
class CAdProviders {
public:
    using List = std::vector<std::shared_ptr<IAdProvider>>;
    explicit CAdProviders(List providers) : providers(std::move(providers)) {}

    void Init(const SAdCallbacks& callbacks, std::string_view userId, bool usePersonalizedAds);
    bool IsAdReady(EAdUnit unit) const { return FirstReady(unit) != nullptr; }
    bool TryShow(const CPlayAdCommand& command); // false if no provider has such an ad
    void OnApplicationPause(bool paused);
    void Dispose();

private:
    IAdProvider* FirstReady(EAdUnit unit) const;
    List providers;
};
