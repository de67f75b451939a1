/*
 * Turns one draw from the mission's random numbers into an attack index.
 */
#include "ai/bosses/AttackList.h"
#include "run/CRandom.h"
#include <algorithm>

int AttackList::Roll(std::initializer_list<double> upTo) {
    double roll = CRandom::Next(ERandomType::Mission);
    // Limits are cumulative and must ascend: with {0.3, 0.7}, a roll of 0.5 gives 1 and 0.9 gives
    // 2.
    return static_cast<int>(std::ranges::find_if(upTo, [roll](double end) { return roll <= end; }) - upTo.begin());
}
