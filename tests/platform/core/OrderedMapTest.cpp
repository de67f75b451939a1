/*
 * Checks that a map keeps its insertion order when every second key is removed.
 */
#include "platform/core/OrderedMap.h"
#include <gtest/gtest.h>

TEST(OrderedMap, KeepsTheInsertionOrderAfterRemovals) {
    OrderedMap<int, int> map;
    for (int i = 0; i < 100; i++)
        map.Add(i * 7919, i);
    for (int i = 0; i < 100; i += 2)
        EXPECT_TRUE(map.Remove(i * 7919));
    EXPECT_FALSE(map.Remove(0));
    // The odd numbers remain, so the values run 1, 3, 5 and so on up to 99.
    int expected = 1;
    for (auto& [key, value] : map) {
        EXPECT_EQ(value, expected);
        EXPECT_EQ(map.At(key), expected);
        expected += 2;
    }
    EXPECT_THROW(map.Add(7919, 0), DuplicateKey);
    EXPECT_THROW(map.At(1), KeyNotFound);
}
