#pragma once
#include <array>

// Random results without long streaks: each failure increases the next probability.
class CUniformRandomDistribution {
public:
    CUniformRandomDistribution();
    bool Check(float chance); // 0 to 1, rounded to percent
    void ResetChance(int percent);

    static const std::array<float, 101>& ChanceTable(); // increase per attempt, by percent

private:
    std::array<float, 101> accumulatedChances;
};
