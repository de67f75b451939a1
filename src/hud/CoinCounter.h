#pragma once
#include "platform/maths/Maths.h"
#include <algorithm>

// Animates a coin counter towards its target in steps of 0.2 s: small sums coin by coin, larger ones within a second.
struct CoinCounter {
    static constexpr float secondsPerStep = 0.2f;

    int start = 0;
    int target = 0;

    float Steps() const { return std::min(static_cast<float>(target) * secondsPerStep, 1.0f) / secondsPerStep; }
    // The number to show after this step, counted from 0.
    int Shown(int step) const {
        float share = Clamp01(static_cast<float>(step + 1) / Steps());
        return static_cast<int>(static_cast<float>(start) + static_cast<float>(target - start) * share);
    }
};
