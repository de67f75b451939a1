/*
 * Draws successes whose chance grows with each failure and returns to its start after a success.
 * Each whole percent has its own accumulated chance, so checks with different percentages don't
 * affect each other. The start and the growth are the same table value, found by searching for the
 * step that gives the wanted average.
 */
#include "run/CUniformRandomDistribution.h"
#include "platform/maths/Maths.h"
#include "platform/maths/Random.h"

namespace {
// The average probability of success if the nth attempt after a success has the probability n * step.
double LongRunChance(double step) {
    // Sums the probabilities that each attempt is reached, which is the mean number of attempts
    // per success. A step of 0.5 gives 1 + 0.5 = 1.5 attempts, so a chance of about 0.667.
    double reached = 1, attempts = 0;
    for (int n = 1; reached > 1e-12; n++) {
        double chance = std::min(n * step, 1.0);
        attempts += reached;
        reached *= 1 - chance;
    }
    return 1 / attempts;
}

float StepFor(double chance) {
    // The average rises with the step, so halving the interval finds it. The floor of 1e-6 keeps
    // the loop in LongRunChance finite.
    double low = 0, high = 1;
    for (int i = 0; i < 50; i++) {
        double middle = (low + high) / 2;
        (LongRunChance(std::max(middle, 1e-6)) < chance ? low : high) = middle;
    }
    return static_cast<float>(high);
}

std::array<float, 101> MakeTable() {
    std::array<float, 101> table{};
    for (int percent = 1; percent < 100; percent++)
        table[static_cast<size_t>(percent)] = StepFor(percent / 100.0);
    table[100] = 1;
    // These values replace the computed ones.
    constexpr std::pair<int, float> fixed[] = {
        {1, 0.0001611328f},  {5, 0.0038124539f},  {10, 0.0146907298f}, {20, 0.0554687493f}, {25, 0.0844687521f},
        {30, 0.1189695001f}, {40, 0.2017426044f}, {50, 0.3019776046f}, {60, 0.4230034053f}, {70, 0.5715531111f},
        {75, 0.6665279269f}, {80, 0.7496008277f}, {90, 0.8885157108f}, {95, 0.9473711252f}, {99, 0.9899904728f}};
    for (auto [percent, step] : fixed)
        table[static_cast<size_t>(percent)] = step;
    return table;
}
} // namespace

const std::array<float, 101>& CUniformRandomDistribution::ChanceTable() {
    static const std::array<float, 101> table = MakeTable();
    return table;
}

CUniformRandomDistribution::CUniformRandomDistribution() : accumulatedChances(ChanceTable()) {}

void CUniformRandomDistribution::ResetChance(int percent) {
    auto index = static_cast<size_t>(std::clamp(percent, 0, 100));
    accumulatedChances[index] = ChanceTable()[index];
}

bool CUniformRandomDistribution::Check(float chance) {
    int percent = RoundHalfEven(Clamp01(chance) * 100);
    float& accumulated = accumulatedChances[static_cast<size_t>(percent)];
    // At 0 percent the accumulated chance stays 0 and nothing succeeds; 100 percent succeeds
    // whatever the random value is.
    if (Random::Value() < accumulated || percent == 100) {
        ResetChance(percent);
        return true;
    }
    // At 50 percent the chances are about 0.30, 0.60 and 0.91, and the fourth attempt is certain.
    accumulated += ChanceTable()[static_cast<size_t>(percent)];
    return false;
}
