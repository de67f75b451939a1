/*
 * Walks the providers in list order. Asking for readiness and showing an ad share one search, so
 * the first provider with a matching ad wins and the later ones are its fallback.
 */
#include "services/ads/CAdProviders.h"

void CAdProviders::Init(const SAdCallbacks& callbacks, std::string_view userId, bool usePersonalizedAds) {
    for (const auto& provider : providers)
        provider->Init(callbacks, userId, usePersonalizedAds);
}

IAdProvider* CAdProviders::FirstReady(EAdUnit unit) const {
    for (const auto& provider : providers)
        if (provider->IsAdReady(unit))
            return provider.get();
    return nullptr;
}

bool CAdProviders::TryShow(const CPlayAdCommand& command) {
    // Searches anew, because an ad found by an earlier IsAdReady may be gone.
    IAdProvider* provider = FirstReady(command.Unit);
    if (provider)
        provider->Show(command.Unit, command.CustomData);
    return provider != nullptr;
}

void CAdProviders::OnApplicationPause(bool paused) {
    for (const auto& provider : providers)
        provider->OnApplicationPause(paused);
}

void CAdProviders::Dispose() {
    for (const auto& provider : providers)
        provider->Dispose();
}
