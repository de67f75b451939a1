#include "hud/menus/DropStrip.h"

int DropStrip::Move(float way) {
    constexpr float half = SPINNING_ELEMENTS_COUNT / 2.0f;
    first -= way;
    int left = 0;
    for (; first < -half * cardWidth; left++) {
        first += cardWidth;
        head = (head + 1) % cards;
    }
    return left;
}
