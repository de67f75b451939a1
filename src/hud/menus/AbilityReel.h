#pragma once
#include "data/ids/EAbilityId.h"
#include <array>
#include <span>

// The order of a reel's cells. It turns by moving its last cell to the front, and stops after a known number of steps
// with the offered ability in the middle.
class AbilityReel {
public:
    static constexpr int SCROLLING_CELLS_COUNT = 5;
    static constexpr int middle = 2;

    // `others` fill the cells that only pass by; without any, all show the offered one.
    AbilityReel(int steps, EAbilityId final, std::span<const EAbilityId> others);

    const std::array<EAbilityId, SCROLLING_CELLS_COUNT>& Cells() const { return cells; }

private:
    std::array<EAbilityId, SCROLLING_CELLS_COUNT> cells;
};
