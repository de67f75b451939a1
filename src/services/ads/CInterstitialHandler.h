#pragma once
#include "services/EAdSources.h"
#include <functional>

// Decides where an ad may come between two rooms, and how long the one before must be past.
class CInterstitialHandler {
public:
    // One of the callbacks comes, at once when no ad is due; either may be missing.
    void TryPlayInterstitial(std::function<void()> successCallback, std::function<void()> failCallback,
                             EAdSources adSource);
    float GetTimeBetweenAds() const; // seconds, for the ad that was asked for last

    // trigger 1: after a boss; 2: in every fifth round. round counts from 0.
    static bool IsDueBetweenRooms(int trigger, EAdSources passage, int round);

private:
    EAdSources lastAdSource = EAdSources::None;
};
