/*
 * Draws two icons joined by a plus sign, the second in front with a transparent gap around it, and
 * expects no picture if a name is unknown or empty.
 */
#include "platform/ui/drawing/Icons.h"
#include <gtest/gtest.h>

TEST(Icons, DrawsOneInFrontOfAnother) {
    Icons icons;
    ASSERT_TRUE(icons.Read(R"({"icons": {
        "sheet": {"body": "<path fill=\"currentColor\" d=\"M0 0h512v512H0z\"/>"},
        "stamp": {"body": "<path fill=\"currentColor\" d=\"M128 128h256v256H128z\"/>"}}})"));
    auto both = icons.Draw("sheet+stamp", 64);
    ASSERT_TRUE(both);
    // Each pixel has four bytes, the last one being its opacity.
    auto isVisible = [&](int x, int y) { return both->pixels[static_cast<size_t>(y * 64 + x) * 4 + 3] > 127; };
    EXPECT_TRUE(isVisible(16, 16)) << "the stamp";
    EXPECT_FALSE(isVisible(30, 22)) << "the gap around it";
    EXPECT_TRUE(isVisible(40, 40)) << "the sheet";
    EXPECT_FALSE(icons.Draw("sheet+stmap", 64));
    EXPECT_FALSE(icons.Draw("sheet+", 64));
}
