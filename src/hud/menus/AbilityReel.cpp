/*
 * Places the offered ability so that it ends in the middle, and turns elapsed time into whole cell
 * moves plus a remaining padding.
 */
#include "hud/menus/AbilityReel.h"
#include "data/ids/EAbilityId.h"
#include "platform/maths/Random.h"

constexpr float topSpeed = 1400; // canvas units per second

AbilityReel::Cells AbilityReel::Order(int steps, EAbilityId final, std::span<const EAbilityId> others) {
    Cells cells;
    for (EAbilityId& cell : cells)
        cell = others.empty() ? final : Random::Pick(others);
    // Each step moves a cell down by one, so the start is counted back from the middle: for 4
    // steps, 2 - 4 = -2 wraps to cell 3.
    int first = (middle - steps) % SCROLLING_CELLS_COUNT;
    cells[static_cast<size_t>(first < 0 ? first + SCROLLING_CELLS_COUNT : first)] = final;
    return cells;
}

int AbilityReel::Turn(float seconds, const Curve& speed) {
    float distance = cellHeight * static_cast<float>(steps);
    // Speed depends on the distance covered, not on time: a curve value of 0 before the end would
    // hold the reel there.
    offset += seconds * speed.Evaluate(distance > 0 ? Clamp01(offset / distance) : 1) * topSpeed;
    int reached = cellHeight > 0 ? std::min(static_cast<int>(offset / cellHeight), steps) : steps;
    int turned = reached - step;
    step = reached;
    pad = HasStopped() ? 0 : offset - cellHeight * static_cast<float>(step);
    return turned;
}

// The label changes half a cell late: with cells of 100, offset 149 gives 0 and 150 gives 1. The
// value after the stop differs from all earlier ones.
int AbilityReel::LabelStep() const { return HasStopped() ? steps + 1 : static_cast<int>(offset / cellHeight - 0.5f); }
