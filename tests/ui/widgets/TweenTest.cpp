/*
 * Plays tweens on a test canvas and checks an image's position, scale, rotation and colour after
 * set stretches of world time. Tests hand a tween to CTweener, by field or by call, advance the
 * world with Run or Step, and read the image back. They also pin down what remains when a tween is
 * replaced, stopped or switched off with its object. The time scale outlives a test, so the one
 * that zeroes it sets it back to 1.
 */
#include "platform/animation/Tweens.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/ui/Image.h"
#include "tests/platform/TestContentReader.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/widgets/CColorTween.h"
#include "ui/widgets/CMoveTween.h"
#include "ui/widgets/CRotateTween.h"
#include "ui/widgets/CScaleTween.h"
#include "ui/widgets/CTweener.h"

class Tweeners : public testing::Test {
protected:
    Tweeners() { bell.GetTransform().SetLocalPosition({10, 0, 0}); }
    float X() const { return bell.GetTransform().LocalPosition().x; }

    // Members are built in declaration order, so the stage and the reader must stay above what is
    // made from them.
    TestCanvas stage;
    TestContentReader author;
    Image& bell = stage.Add<Image>({}, {100, 100});
    CTweener& tweener = *bell.GetObject().Add<CTweener>();
    CTween* swing =
        author.Read<CMoveTween>("swing", R"({ "startPositionOffset": [-4, 0, 0], "endPositionOffset": [4, 0, 0],
        "timeSeconds": 1 })");
    CTween* pop = author.Read<CScaleTween>("pop", R"({ "endScale": [2, 2, 2], "timeSeconds": 0.5, "repeatCount": 1,
        "pingPong": true })");
};

TEST_F(Tweeners, PlayWhileTheirObjectIsActive) {
    EXPECT_FALSE(tweener.IsTweening());
    stage.world.Set(tweener, {{"tween", swing}});
    // The swing must still move at scale zero, so tweens run on unscaled time.
    Time::SetScale(0);
    for (int i = 0; i < 2; i++) {
        bell.GetObject().SetActive(false);
        // Offsets add to the resting x of 10, so the swing runs from 6 to 14 and crosses 10
        // halfway. The second pass would drift if switching off left an offset behind.
        EXPECT_FLOAT_EQ(X(), 10);
        bell.GetObject().SetActive(true);
        EXPECT_FLOAT_EQ(X(), 6);
        stage.world.Run(0.5f);
        EXPECT_NEAR(X(), 10, 0.2f);
    }
    stage.world.Run(60);
    EXPECT_TRUE(tweener.IsTweening());
    Time::SetScale(1);
}

TEST_F(Tweeners, ReplaceAndRestoreTheirTween) {
    tweener.Tween(swing);
    stage.world.Run(0.3f);
    std::string heard;
    tweener.Tween(pop, [&] {
        heard += "popped ";
        // Starts a tween from inside the end callback of the last one. A pop takes 0.5 s out and
        // 0.5 s back, so the checks at 1.1 s and 2.2 s each find one more finished.
        tweener.Tween(pop, [&] { heard += "again "; });
    });
    EXPECT_FLOAT_EQ(X(), 10);
    stage.world.Run(0.5f);
    EXPECT_NEAR(bell.GetTransform().LocalScale().x, 2, 0.1f);
    stage.world.Run(0.6f);
    EXPECT_EQ(heard, "popped ");
    stage.world.Run(1.1f);
    EXPECT_EQ(heard, "popped again ");
    EXPECT_FLOAT_EQ(bell.GetTransform().LocalScale().x, 1);
    EXPECT_FALSE(tweener.IsTweening());
    EXPECT_EQ(tweener.GetTweenInstance(*pop), tweener.GetTweenInstance(*pop));
}

TEST_F(Tweeners, RotateTintAndStop) {
    auto* turn = author.Read<CRotateTween>("turn", R"({ "endRotation": [0, 0, 90], "timeSeconds": 1 })");
    auto* blush = author.Read<CColorTween>("blush", R"({ "startColor": [0, 0, 0, 1], "endColor": [1, 0, 0, 1],
        "timeSeconds": 1, "resetOnEnd": false })");
    tweener.Tween(turn);
    stage.world.Run(0.5f);
    // Three quarters of 90 degrees at half time: the turn is eased, as a linear one would stand at
    // 45.
    EXPECT_NEAR(bell.GetTransform().LocalEuler().z, 67.5f, 3);
    tweener.Tween(blush);
    EXPECT_NEAR(bell.GetTransform().LocalEuler().z, 0, 0.01f);
    stage.world.Run(0.5f);
    Color half = bell.GetColor();
    EXPECT_NEAR(half.r, 0.5f, 0.05f);
    tweener.Stop();
    stage.world.Run(0.5f);
    EXPECT_EQ(bell.GetColor(), half);
}

TEST_F(Tweeners, MoveTogetherAndRestBetween) {
    auto* remind = author.Read<CScaleTween>("remind", R"({ "endScale": [2, 2, 1], "timeSeconds": 0.25,
        "pingPong": true, "intervalSeconds": 2 })");
    Image& other = stage.Add<Image>({}, {100, 100});
    tweener.Tween(remind);
    stage.world.Run(1.4f);
    other.GetObject().Add<CTweener>()->Tween(remind);
    stage.world.Run(0.2f);
    EXPECT_GT(other.GetTransform().LocalScale().x, 1.5f) << "the first movement begins immediately";
    // At 2.2 s the bell is 0.2 s into its second pulse, while the other, which pulsed from 1.4 s,
    // sits this one out to fall into step.
    stage.world.Run(0.6f);
    EXPECT_GT(bell.GetTransform().LocalScale().x, 1.5f);
    EXPECT_EQ(other.GetTransform().LocalScale().x, 1) << "it has just moved";
    stage.world.Run(1.5f);
    int moving = 0;
    for (int frame = 0; frame < 200; frame++) {
        stage.world.Step(0.02f);
        const float scale = bell.GetTransform().LocalScale().x;
        EXPECT_NEAR(other.GetTransform().LocalScale().x, scale, 0.01f);
        moving += scale != 1;
    }
    EXPECT_NEAR(moving, 50, 3); // half a second of two
}

// A quest leads to the battle button, and punches it while it pulses.
TEST_F(Tweeners, KeepTheSizeOfWhatIsPunched) {
    tweener.Tween(author.Read<CScaleTween>("remind", R"({ "endScale": [2, 2, 1], "timeSeconds": 0.25,
        "pingPong": true, "intervalSeconds": 1 })"));
    for (int punch = 0; punch < 8; punch++) {
        // Punches come every 1.15 s against a pulse of 1 s, so each starts 0.15 s later in the
        // pulse and meets it at another size.
        Tweens::PunchScale(&bell.GetTransform(), {0.5f, 0.5f, 0}, 0.2f).Loops(2);
        stage.world.Run(1.15f);
    }
    // With pulses starting on whole seconds and moving for 0.5 s, 12.75 falls in the rest, where
    // the scale must be exactly 1.
    while (Time::ForegroundSinceStart() < 12.75)
        stage.world.Step(0.02f);
    EXPECT_EQ(bell.GetTransform().LocalScale().x, 1);
}
