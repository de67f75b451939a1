#pragma once
#include <numeric>
#include <vector>

// Picks an index; its probability is proportional to its weight. `random(n)` returns a number from 0 to n - 1.
template <class Random> size_t RollIndex(const std::vector<int>& weights, Random random) {
    int rest = random(std::accumulate(weights.begin(), weights.end(), 0));
    size_t index = 0;
    while (index + 1 < weights.size() && (rest -= weights[index]) >= 0)
        index++;
    return index;
}
