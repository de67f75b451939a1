#pragma once
#include <array>

// Chances without long streaks: each failure makes the next success likelier.
class CUniformRandomDistribution {
public:
    CUniformRandomDistribution();
    bool Check(float chance); // 0 to 1, in whole percents
    void ResetChance(int percent);

    static const std::array<float, 101>& ChanceTable(); // what each attempt adds, by percent

private:
    std::array<float, 101> accumulatedChances;
};
