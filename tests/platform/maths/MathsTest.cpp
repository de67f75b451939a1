/*
 * Checks the vectors, rotations, matrices, curves and random numbers with values that can be
 * worked out by hand. Most cases sit where formulas tend to break: ties in rounding, opposite or
 * zero directions, angles across 360 degrees, and steps of no time. The record at the top shows
 * that such types can be described as fields. The random tests set the generator's state
 * themselves, by a seed or a script.
 */
#include "platform/maths/Maths.h"
#include "platform/maths/Random.h"
#include "tests/ExpectNear.h"
#include <climits>
#include <gtest/gtest.h>

struct SPlaced {
    DESCRIBED(SPlaced)
    Vec3 position;
    Color tint;
    Curve speed;
    LayerMask layers;
    Mat4 matrix;
};
DESCRIBE(SPlaced)
    FIELDS(position, tint, speed, layers, matrix)
END

TEST(Maths, StructsCanBeFieldsOfRecords) {
    const Type& type = TypeOf<SPlaced>();
    // A vector is described as several numbers, three here and 16 for the matrix, whereas a
    // colour, a curve and a mask have kinds of their own.
    EXPECT_EQ(type.FindField("position")->type->count, 3u);
    EXPECT_EQ(type.FindField("tint")->type->kind, ValueKind::Color);
    EXPECT_EQ(type.FindField("speed")->type->kind, ValueKind::Curve);
    EXPECT_EQ(type.FindField("layers")->type->kind, ValueKind::Mask);
    EXPECT_EQ(type.FindField("matrix")->type->count, 16u);
}

TEST(Maths, RoundsInFourWaysWithinTheRangeOfInt) {
    // Ties tell the ways apart: 2.5 goes to 2 and 3.5 to 4, the even neighbours, while -2.5 is
    // floored to -3 but truncated to -2. Numbers beyond int end at its limits, as converting them
    // directly would be undefined.
    struct {
        double x;
        int even, floor, ceil, truncated;
    } cases[] = {{2.5, 2, 2, 3, 2},
                 {3.5, 4, 3, 4, 3},
                 {-2.5, -2, -3, -2, -2},
                 {-0.4, 0, -1, 0, 0},
                 {1e12, INT_MAX, INT_MAX, INT_MAX, INT_MAX},
                 {-1e12, INT_MIN, INT_MIN, INT_MIN, INT_MIN}};
    for (auto& c : cases) {
        EXPECT_EQ(RoundHalfEven(c.x), c.even);
        EXPECT_EQ(Floor(c.x), c.floor);
        EXPECT_EQ(Ceil(c.x), c.ceil);
        EXPECT_EQ(Truncate(c.x), c.truncated);
    }
    // 0.125 is exact in binary and so a real tie between 0.12 and 0.13, which the even digit wins.
    EXPECT_EQ(RoundHalfEven(0.125, 2), 0.12);
    EXPECT_EQ(RoundHalfEven(0.1f, 1), 0.1); // as a double, 0.1f is slightly larger than 0.1
}

TEST(Maths, RotationsAreLeftHanded) {
    ExpectNear(RotateY({0, 0, 1}, 90), {1, 0, 0});
    ExpectNear(Euler(0, 90, 0) * Vec3{0, 0, 1}, {1, 0, 0});
    // Rotates about z, then x, then y.
    ExpectNear(Euler(90, 0, 90) * Vec3{1, 0, 0}, {0, 0, 1});
    // Turning about z first takes x to y, which the turn about y then leaves alone. In the
    // opposite order, the result would be another.
    ExpectNear(Euler(0, 90, 90) * Vec3{1, 0, 0}, {0, 1, 0});
    for (Vec3 angles : {Vec3{10, 20, 30}, Vec3{350, 200, 100}, Vec3{0, 0, 0}, Vec3{0, 359, 0}, Vec3{90, 40, 0}})
        ExpectNear(EulerOf(Euler(angles)), angles, 0.06f);
    for (Vec3 offset : {Vec3{1, 2, 3}, Vec3{0, 5, 0}, Vec3{0, -5, 0}, Vec3{0, 0, -2}, Vec3{-1, 0, 0}}) {
        Quat turn = LookRotation(offset);
        ExpectNear(turn * Vec3{0, 0, 1}, Normalized(offset));
        // The view must not end upside down. Looking straight up or down leaves this at about 0,
        // hence the small tolerance.
        EXPECT_GE((turn * Vec3{0, 1, 0}).y, -1e-4f);
    }
    EXPECT_EQ(LookRotation({}), Quat());
    EXPECT_NEAR(SignedAngleY({0, 0, 1}, {1, 0, 0}), 90, 1e-4f);
    EXPECT_NEAR(SignedAngleY({0, 0, 1}, {-1, 0, 1}), -45, 1e-4f);
    EXPECT_NEAR(SignedAngleY({0, 0, 1}, {0, 0, -1}), 180, 1e-4f);
    EXPECT_EQ(Angle(Vec3{1e-8f, 0, 0}, Vec3{0, 1e-8f, 0}), 0);
    // The short way from 10 to 350 degrees is 20 backwards, and a quarter of it leads to 5.
    ExpectNear(Slerp(Euler(0, 10, 0), Euler(0, 350, 0), 0.25f) * Vec3{0, 0, 1}, RotateY({0, 0, 1}, 5));
    // Goes 30 forwards from 350 and isn't wrapped, so half of the way is 365 rather than 5.
    EXPECT_NEAR(LerpAngle(350, 20, 0.5f), 365, 1e-4f);
}

TEST(Maths, MatricesTransformAndInvert) {
    Mat4 matrix = Mat4::Of({1, 2, 3}, Euler(10, 20, 30), {2, 3, 4});
    Vec3 point{5, -6, 7};
    ExpectNear(matrix.Point(point), Euler(10, 20, 30) * (point * Vec3{2, 3, 4}) + Vec3{1, 2, 3});
    ExpectNear(Inverse(matrix).Point(matrix.Point(point)), point);
    ExpectNear((matrix * matrix).Point(point), matrix.Point(matrix.Point(point)), 1e-3f);
    // A scale of 0 has no inverse. The corner, 1 in an ordinary transform, is then 0, too.
    EXPECT_EQ(Inverse(Mat4::Of({}, {}, {1, 0, 1})).At(3, 3), 0);
}

TEST(Maths, MovementNeverOvershootsItsGoal) {
    EXPECT_EQ(MoveTowards(1.0f, 2.0f, 5.0f), 2.0f);
    EXPECT_EQ(MoveTowards(Vec3{3, 0, 0}, Vec3{}, 1), (Vec3{2, 0, 0}));
    EXPECT_EQ(MoveTowards(Vec3{}, Vec3{}, 0), Vec3{});
    // Direction and length have separate limits: a turn of at most 45 degrees, and a length that
    // grows from 1 by at most 0.5.
    ExpectNear(RotateTowards({0, 0, 1}, {2, 0, 0}, pi / 4, 0.5f), RotateY({0, 0, 1.5f}, 45));
    EXPECT_EQ(RotateTowards({0, 0, 1}, {2, 0, 0}, pi, 5), (Vec3{2, 0, 0}));
    // Opposite directions don't determine an axis, yet the vector must still turn by the full 0.1.
    Vec3 back = RotateTowards({0, 0, 1}, {0, 0, -1}, 0.1f, 0);
    EXPECT_NEAR(Angle(back, {0, 0, 1}), 0.1f * toDegrees, 0.01f);

    float rate = 0, value = 0;
    for (int i = 0; i < 200; ++i) {
        value = SmoothDamp(value, 10, rate, 0.3f, 0.02f);
        EXPECT_LE(value, 10);
    }
    EXPECT_NEAR(value, 10, 1e-3f);
    rate = 3;
    EXPECT_EQ(SmoothDamp(1, 5, rate, 0, 0), 1);
    EXPECT_EQ(rate, 3);
    // One step in single precision, calculated by hand: w = 4, x = 0.4.
    rate = 0;
    // w is 2 / 0.5 and x is w * 0.1. The divisor 1.49184 approximates e to the power of x.
    EXPECT_FLOAT_EQ(SmoothDamp(0, 1, rate, 0.5f, 0.1f), 1 - 1.4f / 1.49184f);
    EXPECT_FLOAT_EQ(rate, 1.6f / 1.49184f);
}

TEST(Maths, CurvesInterpolateBetweenKeys) {
    EXPECT_EQ(Curve().Evaluate(1), 0);
    // Two keys at time 3 form a jump: 20 is approached from the left, and 50 holds from 3 on.
    // Outside the keys, the nearest end value is kept.
    Curve line{{{1, 10}, {3, 20}, {3, 50}, {4, 50}}};
    EXPECT_EQ(line.Evaluate(0), 10);
    EXPECT_EQ(line.Evaluate(2), 15);
    EXPECT_EQ(line.Evaluate(3), 50);
    EXPECT_EQ(line.Evaluate(9), 50);
    Curve ease = Curve::EaseInOut();
    EXPECT_FLOAT_EQ(ease.Evaluate(0.5f), 0.5f);
    // Follows 3t² - 2t³, which is 0.1875 - 0.03125 at a quarter.
    EXPECT_FLOAT_EQ(ease.Evaluate(0.25f), 0.15625f);
}

TEST(Maths, EdgeCasesOfSmallFunctions) {
    EXPECT_EQ(Normalized(Vec3{1e-5f, 0, 0}), Vec3{});
    EXPECT_TRUE(IsNear(1, 1 + 5e-7f));
    // The tolerance shrinks with the numbers, so even 1e-30 differs from 0.
    EXPECT_FALSE(IsNear(0, 1e-30f));
    EXPECT_FLOAT_EQ(PingPong(3.5f, 3), 2.5f);
    EXPECT_FLOAT_EQ(PingPong(-1, 3), 1);
    Rect rect{1, 1, 2, 2};
    EXPECT_TRUE(rect.Contains({1, 1}));
    // The right edge at 1 + 2 = 3 no longer belongs to the rectangle, unlike the left one at 1.
    EXPECT_FALSE(rect.Contains({3, 1}));
    // The mask 2 has bit 1 set, and layer 33 wraps around to 33 - 32 = 1.
    EXPECT_TRUE(LayerMask{2}.Has(33));
    for (float x = -300; x < 300; x += 3.7f)
        EXPECT_NEAR(Perlin(x, x * 0.3f), Perlin(x + 0.001f, x * 0.3f), 0.01f);
}

TEST(Random, RangesRespectTheirLimits) {
    Random::Seed(7);
    bool seen[3] = {};
    for (int i = 0; i < 200; ++i) {
        // The upper limit is excluded for integers. A 5 would give index 3, beyond the array.
        seen[Random::Range(2, 5) - 2] = true;
        EXPECT_NEAR(Length(Random::OnSphere()), 1, 1e-4f);
        EXPECT_LE(Length(Random::InDisc()), 1.0001f);
    }
    EXPECT_TRUE(seen[0] && seen[1] && seen[2]);
    EXPECT_EQ(Random::Range(5, 5), 5);
    auto state = Random::Save();
    float next = Random::Value();
    Random::Restore(state);
    EXPECT_EQ(Random::Value(), next);

    // Each call below takes the next number, so their order matters. A 1 reaches the upper limit
    // for floats but gives 9, not 10, for integers, and 0.5 picks the middle of three.
    float script[] = {0, 1, 1, 0.5f};
    Random::Script(script);
    EXPECT_EQ(Random::Range(0.1f, 0.7f), 0.1f);
    EXPECT_EQ(Random::Range(0.1f, 0.7f), 0.7f);
    EXPECT_EQ(Random::Range(0, 10), 9);
    std::array list{1, 2, 3};
    EXPECT_EQ(Random::Pick(list), 2);
}
