#pragma once
#include <cstdint>
#include <initializer_list>
#include <vector>

// Selects a boss's next attack.
namespace AttackList {
// Index of the first limit that a random value from 0 to 1 doesn't exceed; the number of limits if it exceeds all.
int Roll(std::initializer_list<double> upTo);

// The next attack of the authored list, which repeats. `roll` chooses if the list is empty or says `Random`.
template <class E, class F> E Next(const std::vector<E>& list, int32_t& next, F roll) {
    if (list.empty())
        return roll();
    const E attack = list[static_cast<size_t>(next++) % list.size()];
    return attack == E::Random ? roll() : attack;
}
} // namespace AttackList
