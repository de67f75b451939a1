/*
 * Moves tweens through simulated frames and checks in which frame they end, which value they leave
 * and which callbacks they call. Running tweens advance in world.Step, while Kill and Complete act
 * at once, so the expected numbers follow from the steps taken so far. Glide's tweens share the
 * fixture's value, which is 1 when a test starts; later parts of a test go on from what earlier
 * parts left there, so their order matters. A tween goes on running when its handle is dropped.
 */
#include "platform/ui/Tweens.h"
#include "platform/scene/Time.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "tests/TestWorld.h"

class TweensTest : public testing::Test {
protected:
    Transform& NewObject() { return SceneObject::Create("Thing").GetTransform(); }
    Tween Glide(float end, float seconds) {
        return Tweens::To(
            nullptr, [this] { return value; }, [this](float v) { value = v; }, end, seconds);
    }
    // Rounds to the nearest number of steps, since a quotient just below a whole number would lose
    // a frame if truncated.
    void Run(float seconds, float step) {
        for (int left = static_cast<int>(std::lround(seconds / step)); left > 0; left--)
            world.Step(step);
    }

    TestWorld world;
    float value = 1;
};

TEST_F(TweensTest, EndInTheRightFrame) {
    struct Case {
        float length, delay;
        int loops;
        LoopKind kind;
        float step;
        // The frame in which the tween has to end: total time / step, rounded up, at least 1. A
        // delay of 0.25 s and a length of 0.3 s make 0.55 s, so 6 frames of 0.1 s.
        int frames;
        float end;
    };
    const Case cases[] = {
        {0, 0, 1, LoopKind::Restart, 0.1f, 1, 5},        // ends in the next frame, not immediately
        {0.3f, 0, 1, LoopKind::Restart, 0.1f, 3, 5},     //
        {0.3f, 0, 0, LoopKind::Restart, 0.1f, 3, 5},     // 0 loops count as 1
        {0.3f, 0, 3, LoopKind::Restart, 0.1f, 9, 5},     //
        {0.3f, 0.25f, 1, LoopKind::Restart, 0.1f, 6, 5}, //
        {0.3f, 0.2f, 2, LoopKind::Yoyo, 0.1f, 8, 1},     // ends exactly at its start value
        {0.3f, 0, 3, LoopKind::Yoyo, 0.1f, 9, 5},        //
        {0.3f, 0.1f, 4, LoopKind::Yoyo, 7, 1, 1},        // one long frame
        {0.00001f, 0, 2, LoopKind::Yoyo, 0.1f, 1, 1},    //
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << c.length << " s, delay " << c.delay << ", loops " << c.loops);
        value = 1;
        std::string calls;
        Tween tween =
            Glide(5, c.length).Delay(c.delay).Loops(c.loops, c.kind).OnDone([&] { calls += "done "; }).OnEnd([&] {
                calls += "end";
            });
        // Stops one frame before the end. With frames = 1 it takes no step, which checks the state
        // right after creation.
        for (int frame = 1; frame < c.frames; frame++)
            world.Step(c.step);
        EXPECT_TRUE(tween.IsRunning());
        EXPECT_EQ(calls, "");
        world.Step(c.step);
        EXPECT_FALSE(tween.IsRunning());
        EXPECT_EQ(calls, "done end");
        EXPECT_EQ(value, c.end);
    }
}

TEST_F(TweensTest, EveryEaseStartsAt0AndEndsAt1) {
    for (EaseKind kind : EnumValues<EaseKind>()) {
        SCOPED_TRACE(EnumName(kind));
        EXPECT_EQ(Eased(kind, 0), 0);
        EXPECT_EQ(Eased(kind, 1), 1);
        // A curve that reaches its exact ends by a jump fails here.
        EXPECT_NEAR(Eased(kind, 0.0001f), 0, 0.02f);
        EXPECT_NEAR(Eased(kind, 0.9999f), 1, 0.02f);
    }
    // 1 - (1 - 0.5)^2 = 0.75 and 4 * 0.25^3 = 0.0625; OutBack overshoots its end.
    EXPECT_FLOAT_EQ(Eased(EaseKind::OutQuad, 0.5f), 0.75f);
    EXPECT_FLOAT_EQ(Eased(EaseKind::InOutCubic, 0.25f), 0.0625f);
    EXPECT_GT(Eased(EaseKind::OutBack, 0.6f), 1);
}

TEST_F(TweensTest, ReadTheStartValueAfterTheDelay) {
    Tween late = Glide(10, 1).Delay(0.5f).Ease(EaseKind::Linear);
    Run(0.4f, 0.1f);
    // Changed during the delay. At 1 s the tween is half done: 6 + (10 - 6) * 0.5 = 8. A start
    // value read at creation would give 5.5.
    value = 6;
    Run(0.6f, 0.1f);
    EXPECT_NEAR(value, 8, 1e-4f);
    late.Kill();
    Run(1, 0.1f);
    EXPECT_NEAR(value, 8, 1e-4f); // Kill keeps the current value

    Glide(3, 0.1f).Relative();
    Run(0.2f, 0.1f);
    EXPECT_NEAR(value, 11, 1e-4f);
}

TEST_F(TweensTest, CanBeEndedInCallbacks) {
    std::string calls;
    Tween tween = Glide(9, 1).OnDone([&] { calls += "d"; }).OnEnd([&] { calls += "e"; });
    tween.Complete();
    EXPECT_EQ(calls, "de");
    EXPECT_EQ(value, 9);
    tween.Kill();
    EXPECT_EQ(calls, "de");

    // Complete sets an endless yoyo to its start value, other endless tweens to their end value.
    value = 1;
    Tween bob = Glide(4, 0.5f).Loops(-1, LoopKind::Yoyo);
    // 15 loops of 0.5 s and 0.2 s of the 16th, so bob is completed on a way back.
    Run(7.7f, 0.1f);
    bob.Complete();
    EXPECT_EQ(value, 1);
    Tween spin = Glide(4, 0.5f).Loops(-1);
    Run(0.7f, 0.1f);
    spin.Complete();
    EXPECT_EQ(value, 4);

    // A callback may end its own tween and others, and create new ones.
    Transform& object = NewObject();
    Tween other = Tweens::Move(&object, {5, 0, 0}, 10);
    Tween self = Tweens::Scale(&object, {2, 2, 2}, 0.1f);
    // Set after creation because the callback uses self. It creates the 600 tweens while
    // world.Step is still running, so adding tweens in the middle of an update must not disturb
    // those being updated.
    self.OnDone([&] {
        calls = "x";
        self.Kill();
        Tweens::Kill(&object);
        for (int i = 0; i < 600; i++)
            Glide(0, 0);
    });
    world.Step(0.1f);
    EXPECT_EQ(calls, "x");
    EXPECT_FALSE(other.IsRunning());
    EXPECT_EQ(object.LocalScale(), (Vec3{2, 2, 2}));
}

TEST_F(TweensTest, EndWithADestroyedTargetButNotWithAnInactiveOne) {
    Transform& object = NewObject();
    bool calls = false;
    Tween tween = Tweens::Move(&object, {4, 2, 0}, 0.4f, Space::Local, Axes::X).OnEnd([&] { calls = true; });
    object.GetObject().SetActive(false);
    Run(0.4f, 0.1f);
    EXPECT_EQ(object.LocalPosition(), (Vec3{4, 0, 0}));
    EXPECT_TRUE(calls);

    calls = false;
    tween = Tweens::Move(&object, {}, 0.4f).OnEnd([&] { calls = true; });
    // A tween that loses its target ends without calling OnEnd, unlike one that is killed.
    Destroy(&object.GetObject());
    Run(0.5f, 0.1f);
    EXPECT_FALSE(tween.IsRunning());
    EXPECT_FALSE(calls);
}

TEST_F(TweensTest, PunchesReturnToTheStart) {
    struct Case {
        int swings;
        float elasticity, seconds, step;
    };
    const Case cases[] = {{0, 0, 0.3f, 0.05f},     {10, 0, 1, 0.01f}, {10, 1, 1, 0.01f},
                          {7, 0.5f, 0.65f, 0.03f}, {10, 1, 1, 3},     {0, 0, 0.00001f, 0.02f}};
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << c.swings << " swings, elasticity " << c.elasticity);
        Transform& object = NewObject();
        object.SetLocalPosition({0.1f, 0.2f, 0.3f});
        object.SetLocalEuler({10, 20, 30});
        Quat turn = object.LocalRotation();
        // Two loops, so this takes twice as long as the rotation. The while loop ends with the
        // rotation; the Run after it covers the second loop.
        Tweens::PunchMove(&object, {1, 0, 0}, c.seconds, c.swings, c.elasticity).Loops(2);
        Tween last = Tweens::PunchRotate(&object, {0, 40, 0}, c.seconds, c.swings, c.elasticity);
        float least = 1, most = -1;
        while (last.IsRunning()) {
            world.Step(c.step);
            least = std::min(least, object.LocalPosition().x - 0.1f);
            most = std::max(most, object.LocalPosition().x - 0.1f);
        }
        Run(c.seconds + c.step, c.step);
        EXPECT_EQ(object.LocalPosition(), (Vec3{0.1f, 0.2f, 0.3f}));
        EXPECT_EQ(object.LocalRotation(), turn);
        // A step longer than the punch jumps over the swings and leaves nothing to measure.
        if (c.step < c.seconds) {
            EXPECT_GT(most, 0.7f);
            EXPECT_GE(least, c.elasticity > 0 ? -c.elasticity : -1e-5f);
            // Compares two conditions, despite the spacing: x swings back beyond -0.1 exactly if
            // the elasticity is above 0.
            EXPECT_EQ(least<-0.1f, c.elasticity> 0);
        }
    }
}

TEST_F(TweensTest, RotationsAreShortestUnlessFull) {
    Transform& object = NewObject();
    object.SetLocalEuler({0, 350, 0});
    // The short way from 350 to 30 is 40 degrees through 360, so halfway is 370, which is 10. The
    // long way would pass 190.
    Tweens::Rotate(&object, {0, 30, 0}, 1).Ease(EaseKind::Linear);
    Run(0.5f, 0.1f);
    EXPECT_NEAR(object.LocalEuler().y, 10, 0.01f);
    Run(0.5f, 0.1f);
    EXPECT_NEAR(object.LocalEuler().y, 30, 0.01f);
    // 390 is the same direction as 30, so the shortest way would be no turn; Full gives 30 + 180 =
    // 210 halfway.
    Tweens::Rotate(&object, {0, 390, 0}, 1, Turning::Full).Ease(EaseKind::Linear);
    Run(0.5f, 0.1f);
    EXPECT_NEAR(object.LocalEuler().y, 210, 0.01f);
}

TEST_F(TweensTest, ASequenceRunsInOrderAndLoops) {
    std::string calls;
    // Copies the pointer what, a parameter that is gone when the callback runs.
    auto record = [&](const char* what) { return [&calls, what] { calls += what; }; };
    Sequence sequence;
    // One loop takes 0.5 s: a glide until 0.2, the wait until 0.3, where b is called, and a glide
    // until 0.5. The tween inserted below runs beside them from 0.1 to 0.2 and doesn't lengthen
    // the loop.
    sequence.Append(Glide(3, 0.2f).Ease(EaseKind::Linear).OnDone(record("a")))
        .Wait(0.1f)
        .Call(record("b"))
        .Append(Glide(7, 0.2f).OnDone(record("c")));
    sequence.Insert(0.1f, Tweens::To(
                              nullptr, [] { return 0.0f; }, [&](float) {}, 1, 0.1f)
                              .OnDone(record("i")));
    sequence.Loops(2).OnDone(record("!"));
    EXPECT_TRUE(sequence.IsRunning());
    Run(0.1f, 0.1f);
    EXPECT_NEAR(value, 2, 1e-4f);
    Run(0.3f, 0.1f);
    EXPECT_EQ(calls, "aib");
    // Now 0.1 s into the second loop: 1 + (3 - 1) * 0.5 = 2. Starting from the 7 left by the first
    // loop would give 5.
    Run(0.2f, 0.1f);
    EXPECT_NEAR(value, 2, 1e-4f); // the second loop starts with the first one's start value
    Run(0.4f, 0.1f);
    EXPECT_EQ(calls, "aibcaibc!");
    EXPECT_EQ(value, 7);

    // The same in one long frame.
    value = 1;
    calls.clear();
    // Loops 1 and 3 run forwards and call a and b; loop 2 runs back without calling them.
    Sequence().Append(Glide(3, 0.2f).OnDone(record("a"))).Call(record("b")).Loops(3, LoopKind::Yoyo).OnEnd(record("!"));
    world.Step(9);
    EXPECT_EQ(calls, "abab!");
    EXPECT_EQ(value, 3);

    // A killed tween isn't moved by its sequence any more, so another tween can change the value.
    value = 1;
    Tween part = Glide(3, 0.4f);
    Sequence rest;
    rest.Append(part).Wait(0.2f);
    Run(0.1f, 0.1f);
    part.Kill();
    value = 1;
    // Has 0.5 of its 10 s until the check: 1 + 8 * 0.05 = 1.4.
    Tween other = Glide(9, 10).Ease(EaseKind::Linear);
    Run(0.5f, 0.1f);
    EXPECT_FALSE(rest.IsRunning());
    EXPECT_TRUE(other.IsRunning());
    EXPECT_NEAR(value, 1.4f, 1e-4f);
    other.Kill();

    calls.clear();
    Sequence killed;
    // At 0.3 s the first part has ended and the second is running. Kill ends that part, then the
    // sequence, and skips OnDone.
    killed.Append(Glide(3, 0.2f).OnEnd(record("a"))).Append(Glide(5, 1).OnEnd(record("b"))).OnDone(record("no"));
    killed.OnEnd(record("e"));
    Run(0.3f, 0.1f);
    killed.Kill();
    EXPECT_EQ(calls, "abe");
}

TEST_F(TweensTest, MoveInterfaceElements) {
    SceneObject& panel = SceneObject::Create("Panel");
    auto* rect = panel.Add<RectTransform>();
    auto* group = panel.Add<CanvasGroup>();
    Tweens::MoveAnchored(rect, {50, 60}, 0.1f, Axes::Y);
    Tweens::Fade(group, 0.25f, 0.1f);
    Run(0.1f, 0.1f);
    EXPECT_EQ(rect->AnchoredPosition(), (Vec2{0, 60}));
    EXPECT_EQ(group->Alpha(), 0.25f);
}

TEST_F(TweensTest, RealTimeOnesContinueWhileTheGameIsPaused) {
    Transform& object = NewObject();
    Tween game = Glide(5, 0.2f);
    Tween real = Tweens::Scale(&object, {3, 3, 3}, 0.2f).RealTime();
    // Steps still count as real time at scale 0, so just the tween with RealTime gets to its end.
    Time::SetScale(0);
    Run(0.3f, 0.1f);
    EXPECT_TRUE(game.IsRunning());
    EXPECT_EQ(value, 1);
    EXPECT_FALSE(real.IsRunning());
}
