/*
 * Moves the strip and sends cards that have left it on the left to its end.
 */
#include "hud/menus/DropStrip.h"

int DropStrip::Move(float distance) {
    constexpr float half = SPINNING_ELEMENTS_COUNT / 2.0f;
    first -= distance;
    int passed = 0;
    // With a width of 100, Move(70) takes first from -300 to -370, past -350, so it becomes -270
    // and one card is counted.
    for (; first < -half * cardWidth; passed++) {
        first += cardWidth;
        head = (head + 1) % cards;
    }
    return passed;
}
