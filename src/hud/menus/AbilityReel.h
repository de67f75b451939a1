#pragma once
#include <array>
#include <span>

struct Curve;
enum class EAbilityId : int32_t;

// The reel of an ability row. It turns by moving its last cell to the front, and stops after a known number of steps
// with the offered ability in the middle.
class AbilityReel {
public:
    static constexpr int SCROLLING_CELLS_COUNT = 5;
    static constexpr int middle = 2;
    using Cells = std::array<EAbilityId, SCROLLING_CELLS_COUNT>;

    // From top to bottom. Drawn from `others`, which only pass by; without any, all cells show the offered one.
    static Cells Order(int steps, EAbilityId final, std::span<const EAbilityId> others);

    AbilityReel(int steps, float cellHeight) : steps(steps), cellHeight(cellHeight) {}

    // Goes on; gives how often the last cell has moved to the front.
    int Turn(float seconds, const Curve& speed);
    bool HasStopped() const { return step >= steps; }
    int Padding() const { return static_cast<int>(pad); } // above the first cell
    // The cell whose words belong beside the reel now.
    int LabelCell() const { return HasStopped() ? middle : middle - 1; }
    int LabelStep() const; // changes when another one is to be read

private:
    int steps;
    float cellHeight;
    float offset = 0; // the way so far
    float pad = 0;
    int step = 0;
};
