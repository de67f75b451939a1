#pragma once

// The ids of this game's ad units.
struct CMediationAdsConfig {
    static constexpr const char* Platform = "Mediation";
    const char* RewardedAdUnitId = "vandrel.rewarded";
    const char* InterstitialAdUnitId = "vandrel.interstitial";
};
