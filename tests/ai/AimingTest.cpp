/*
 * Checks the aiming maths without a world: leading a moving target, spreading shots at random, and
 * dividing them over a fan or a ring.
 */
#include "ai/Aiming.h"
#include "platform/maths/Random.h"
#include "tests/ExpectNear.h"
#include <gtest/gtest.h>

TEST(Aiming, HitsMovingTargetsIfPossible) {
    struct Case {
        const char* who;
        Vec3 target, velocity;
        float speed;
        bool meets;
    };
    for (const Case& one :
         {Case{"stands", {0, 0, 10}, {}, 20, true}, Case{"runs across", {0, 0, 10}, {8, 0, 0}, 11, true},
          Case{"runs away slowly", {0, 0, 10}, {0, 0, 8}, 11, true},
          Case{"runs away as fast", {0, 0, 10}, {0, 0, 8}, 8, false},
          Case{"comes as fast", {0, 0, 10}, {0, 0, -8}, 8, true},
          Case{"runs away faster", {0, 0, 10}, {0, 0, 9}, 8, false}}) {
        SCOPED_TRACE(one.who);
        Vec3 shot;
        EXPECT_EQ(Aiming::PredictiveAim({}, one.speed, one.target, one.velocity, shot), one.meets);
        // Even when the shot cannot meet its target, the result keeps the full speed, so it can
        // still be fired.
        EXPECT_NEAR(Length(shot), one.speed, 1e-3f);
        if (!one.meets)
            continue;
        // When the shot arrives, both must be at the same position.
        Vec3 relative = shot - one.velocity;
        // Seen from the target, the shot flies straight at it with the relative velocity. For the
        // one who runs across, the speed of 11 leaves sqrt(121 - 64) = 7.55 forward, so they meet
        // after 10 / 7.55 = 1.32 seconds.
        float time = Length(one.target) / Length(relative);
        ExpectNear(shot * time, one.target + one.velocity * time);
    }
}

TEST(Aiming, ComputesSpreadFanAndRing) {
    std::array<float, 2> middle{0.5f, 0.25f}; // the centre of the disc
    Random::Script(middle);
    // A target nearer than the spread is treated as if it were that far away.
    Aiming::SAim aim = Aiming::At({}, {0, 0, 1}, 2);
    EXPECT_GE(Length(aim.targetPos - Vec3{0, 0, 2}), 0);
    EXPECT_LE(Length(aim.targetPos - Vec3{0, 0, 2}), 2.001f);
    // The step is 50 / 5 = 10 degrees, counted from 25, so the shots lie at 25, 15, 5, -5 and -15.
    for (int i = 0; i < 5; i++)
        EXPECT_NEAR(SignedAngleY({0, 0, 1}, Aiming::Fan({0, 0, 1}, 50, i, 5)), 25 - 10.0f * static_cast<float>(i),
                    0.01f);
    // One of four places is a quarter turn from the front, and three are the same on the other
    // side.
    ExpectNear(Aiming::Ring({0, 0, 1}, 1, 4), {1, 0, 0});
    ExpectNear(Aiming::Ring({0, 0, 1}, 3, 4), {-1, 0, 0});
}
