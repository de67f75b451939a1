#pragma once
#include "services/EAdSources.h"
#include <functional>

// Decides whether an interstitial is due, and the minimum time since the last one.
class CInterstitialHandler {
public:
    // Exactly one of the callbacks is called, immediately if no ad is due. Both are optional.
    void TryPlayInterstitial(std::function<void()> successCallback, std::function<void()> failCallback,
                             EAdSources adSource);
    float GetTimeBetweenAds() const; // seconds, for the last requested ad

    // trigger 1: after a boss; 2: also in every fifth round. `round` counts from 0.
    static bool IsDueBetweenRooms(int trigger, EAdSources passage, int round);

private:
    EAdSources lastAdSource = EAdSources::None;
};
