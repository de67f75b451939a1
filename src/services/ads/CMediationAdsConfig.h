#pragma once

// The names under which the ad mediation knows this game.
struct CMediationAdsConfig {
    static constexpr const char* Platform = "Mediation";
    const char* RewardedAdUnitId = "vandrel.rewarded";
    const char* InterstitialAdUnitId = "vandrel.interstitial";
};
