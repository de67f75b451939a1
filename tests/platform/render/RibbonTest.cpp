/*
 * Checks that each segment of a flat ribbon keeps its full width at a corner, up to a turn of 180
 * degrees, where it runs straight back.
 */
#include "platform/render/Ribbon.h"
#include <gtest/gtest.h>

TEST(Ribbon, KeepsItsWidthInTurns) {
    for (float turn : {30.0f, 90.0f, 150.0f, 180.0f}) {
        SCOPED_TRACE(turn);
        DrawList list;
        Ribbon ribbon(list, 3, {});
        ribbon.isFlat = true;
        const Vec3 corner{0, 0, 4};
        const std::array<Vec3, 3> points{Vec3{}, corner, corner + RotateY({0, 0, 4}, turn)};
        for (const Vec3& point : points)
            ribbon.Add(point, 2, Color::white);
        for (size_t i = 0; i < 2; i++) {
            const Vec3 side = Normalized(Cross(points[i + 1] - points[i], {0, 1, 0}));
            // Distance from the centre line. A width of 2 puts corners 0 and 3 at 1 on one side, 1
            // and 2 on the other.
            auto offset = [&](size_t index) { return Dot(list.corners[i * 4 + index].position - points[i], side); };
            EXPECT_NEAR(std::abs(offset(0)), 1, 1e-4f);
            EXPECT_NEAR(offset(3), offset(0), 1e-4f);
            EXPECT_NEAR(offset(1), -offset(0), 1e-4f);
            EXPECT_NEAR(offset(2), -offset(0), 1e-4f);
        }
    }
}
