#pragma once
#include "services/ads/IAdProvider.h"
#include <vector>

// All who can show ads, the preferred one first.
class CAdProviders {
public:
    using List = std::vector<std::shared_ptr<IAdProvider>>;
    explicit CAdProviders(List providers) : providers(std::move(providers)) {}

    void Init(const SAdCallbacks& callbacks, std::string_view userId, bool usePersonalizedAds);
    bool IsAdReady(EAdUnit unit) const { return FirstReady(unit) != nullptr; }
    bool TryShow(const CPlayAdCommand& command); // false: nobody has such an ad
    void OnApplicationPause(bool paused);
    void Dispose();

private:
    IAdProvider* FirstReady(EAdUnit unit) const;
    List providers;
};
