/*
 * Looks for a spot between a wall and an obstacle where the hero can stand out of reach, which
 * needs a gap of the right width and enough length.
 */
#include "battle/rooms/builder/SafeSpot.h"
#include <gtest/gtest.h>

// An obstacle leaves a gap beside the wall.
TEST(SafeSpot, IsInALongGapIntoWhichOnlyTheHeroFits) {
    const Rect floor{-11, 1, 22, 39.5f};
    const struct {
        float gap, length;
        bool isSafe;
    } cases[] = {{1, 8, true}, {1.6f, 8, false}, {1, 2, false}, {0.6f, 8, false}};
    for (const auto& one : cases)
        for (bool isTurned : {false, true}) {
            const Vec2 size = isTurned ? Vec2{one.length, 4} : Vec2{4, one.length};
            // The obstacle is 4 wide, so its near edge is exactly the gap away from the wall.
            // Swapped sides turned by 90 degrees cover the same floor and must give the same
            // answer.
            const BlockedFloor obstacle{{floor.x + one.gap + 2, 20}, size, isTurned ? 90.0f : 0.0f};
            EXPECT_EQ(FindSafeSpot(floor, {obstacle}, {0, 3}).has_value(), one.isSafe) << one.gap << " " << one.length;
        }
}
