#pragma once
#include <array>
#include <span>

struct Curve;
enum class EAbilityId : int32_t;

// The reel of an ability row. It turns by moving its last cell to the front, and stops after a given number of steps
// with the offered ability in the middle.
class AbilityReel {
public:
    static constexpr int SCROLLING_CELLS_COUNT = 5;
    static constexpr int middle = 2;
    using Cells = std::array<EAbilityId, SCROLLING_CELLS_COUNT>;

    // The abilities from top to bottom. `others` only pass by; if it is empty, all cells show the offered ability.
    static Cells Order(int steps, EAbilityId final, std::span<const EAbilityId> others);

    AbilityReel(int steps, float cellHeight) : steps(steps), cellHeight(cellHeight) {}

    // Advances the reel. Returns how many times the last cell moved to the front.
    int Turn(float seconds, const Curve& speed);
    bool HasStopped() const { return step >= steps; }
    int Padding() const { return static_cast<int>(pad); } // space above the first cell
    // The cell whose name and description are shown beside the reel.
    int LabelCell() const { return HasStopped() ? middle : middle - 1; }
    int LabelStep() const; // changes when another label has to be shown

private:
    int steps;
    float cellHeight;
    float offset = 0; // distance moved so far
    float pad = 0;
    int step = 0;
};
