#pragma once
#include <cstdint>
#include <initializer_list>
#include <vector>

// Which attack comes next.
namespace AttackList {
// The number of the first share in which a draw of the run falls, or of what lies beyond the last one.
int Roll(std::initializer_list<double> upTo);

// As authored, one after the other and again from the first. Where the list is empty or says `Random`, `drawn` decides.
template <class E, class F> E Next(const std::vector<E>& list, int32_t& next, F drawn) {
    if (list.empty())
        return drawn();
    E attack = list[static_cast<size_t>(next)];
    next = (next + 1) % static_cast<int32_t>(list.size());
    return attack == E::Random ? drawn() : attack;
}
} // namespace AttackList
