#include "platform/ui/Tweens.h"
#include "platform/scene/Time.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "tests/TestWorld.h"

class TweensTest : public testing::Test {
protected:
    Transform& Thing() { return SceneObject::Create("Thing").GetTransform(); }
    Tween Glide(float end, float seconds) {
        return Tweens::To(
            nullptr, [this] { return value; }, [this](float v) { value = v; }, end, seconds);
    }
    void Run(float seconds, float step) {
        for (int left = static_cast<int>(std::lround(seconds / step)); left > 0; left--)
            world.Step(step);
    }

    TestWorld world;
    float value = 1;
};

TEST_F(TweensTest, LengthsLoopsAndDelaysEndInTheirFrame) {
    struct Case {
        float length, delay;
        int loops;
        LoopKind kind;
        float step;
        int frames;
        float end;
    };
    const Case cases[] = {
        {0, 0, 1, LoopKind::Restart, 0.1f, 1, 5},        // never inside the call, always in the next frame
        {0.3f, 0, 1, LoopKind::Restart, 0.1f, 3, 5},     //
        {0.3f, 0, 0, LoopKind::Restart, 0.1f, 3, 5},     // no loops count as one
        {0.3f, 0, 3, LoopKind::Restart, 0.1f, 9, 5},     //
        {0.3f, 0.25f, 1, LoopKind::Restart, 0.1f, 6, 5}, //
        {0.3f, 0.2f, 2, LoopKind::Yoyo, 0.1f, 8, 1},     // exactly where it began
        {0.3f, 0, 3, LoopKind::Yoyo, 0.1f, 9, 5},        //
        {0.3f, 0.1f, 4, LoopKind::Yoyo, 7, 1, 1},        // also when one long frame covers it all
        {0.00001f, 0, 2, LoopKind::Yoyo, 0.1f, 1, 1},    //
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << c.length << " s, delay " << c.delay << ", loops " << c.loops);
        value = 1;
        std::string heard;
        Tween tween =
            Glide(5, c.length).Delay(c.delay).Loops(c.loops, c.kind).OnDone([&] { heard += "done "; }).OnEnd([&] {
                heard += "end";
            });
        for (int frame = 1; frame < c.frames; frame++)
            world.Step(c.step);
        EXPECT_TRUE(tween.IsRunning());
        EXPECT_EQ(heard, "");
        world.Step(c.step);
        EXPECT_FALSE(tween.IsRunning());
        EXPECT_EQ(heard, "done end");
        EXPECT_EQ(value, c.end);
    }
}

TEST_F(TweensTest, EveryEaseBeginsAtNothingAndEndsAtAll) {
    for (EaseKind kind : EnumValues<EaseKind>()) {
        SCOPED_TRACE(EnumName(kind));
        EXPECT_EQ(Eased(kind, 0), 0);
        EXPECT_EQ(Eased(kind, 1), 1);
        EXPECT_NEAR(Eased(kind, 0.0001f), 0, 0.02f);
        EXPECT_NEAR(Eased(kind, 0.9999f), 1, 0.02f);
    }
    EXPECT_FLOAT_EQ(Eased(EaseKind::OutQuad, 0.5f), 0.75f);
    EXPECT_FLOAT_EQ(Eased(EaseKind::InOutCubic, 0.25f), 0.0625f);
    EXPECT_GT(Eased(EaseKind::OutBack, 0.6f), 1);
}

TEST_F(TweensTest, TheStartIsReadWhenItBeginsToMove) {
    Tween late = Glide(10, 1).Delay(0.5f).Ease(EaseKind::Linear);
    Run(0.4f, 0.1f);
    value = 6;
    Run(0.6f, 0.1f);
    EXPECT_NEAR(value, 8, 1e-4f);
    late.Kill();
    Run(1, 0.1f);
    EXPECT_NEAR(value, 8, 1e-4f); // a kill leaves it where it is

    Glide(3, 0.1f).Relative();
    Run(0.2f, 0.1f);
    EXPECT_NEAR(value, 11, 1e-4f);
}

TEST_F(TweensTest, KillAndCompleteFromWithinAndWithout) {
    std::string heard;
    Tween tween = Glide(9, 1).OnDone([&] { heard += "d"; }).OnEnd([&] { heard += "e"; });
    tween.Complete();
    EXPECT_EQ(heard, "de");
    EXPECT_EQ(value, 9);
    tween.Kill();
    EXPECT_EQ(heard, "de");

    // Endless ones: a yoyo comes to rest where it began, another at its end.
    value = 1;
    Tween bob = Glide(4, 0.5f).Loops(-1, LoopKind::Yoyo);
    Run(7.7f, 0.1f);
    bob.Complete();
    EXPECT_EQ(value, 1);
    Tween spin = Glide(4, 0.5f).Loops(-1);
    Run(0.7f, 0.1f);
    spin.Complete();
    EXPECT_EQ(value, 4);

    // A tween may end others, itself and make new ones while all of them are moved.
    Transform& thing = Thing();
    Tween other = Tweens::Move(&thing, {5, 0, 0}, 10);
    Tween self = Tweens::Scale(&thing, {2, 2, 2}, 0.1f);
    self.OnDone([&] {
        heard = "x";
        self.Kill();
        Tweens::Kill(&thing);
        for (int i = 0; i < 600; i++)
            Glide(0, 0);
    });
    world.Step(0.1f);
    EXPECT_EQ(heard, "x");
    EXPECT_FALSE(other.IsRunning());
    EXPECT_EQ(thing.LocalScale(), (Vec3{2, 2, 2}));
}

TEST_F(TweensTest, ATweenEndsSilentlyWithItsTargetButNotWithItsActivity) {
    Transform& thing = Thing();
    bool heard = false;
    Tween tween = Tweens::Move(&thing, {4, 2, 0}, 0.4f, Space::Local, Axes::X).OnEnd([&] { heard = true; });
    thing.GetObject().SetActive(false);
    Run(0.4f, 0.1f);
    EXPECT_EQ(thing.LocalPosition(), (Vec3{4, 0, 0}));
    EXPECT_TRUE(heard);

    heard = false;
    tween = Tweens::Move(&thing, {}, 0.4f).OnEnd([&] { heard = true; });
    Destroy(&thing.GetObject());
    Run(0.5f, 0.1f);
    EXPECT_FALSE(tween.IsRunning());
    EXPECT_FALSE(heard);
}

TEST_F(TweensTest, PunchesComeBackToTheirPlace) {
    struct Case {
        int swings;
        float elasticity, seconds, step;
    };
    const Case cases[] = {{0, 0, 0.3f, 0.05f},     {10, 0, 1, 0.01f}, {10, 1, 1, 0.01f},
                          {7, 0.5f, 0.65f, 0.03f}, {10, 1, 1, 3},     {0, 0, 0.00001f, 0.02f}};
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << c.swings << " swings, elasticity " << c.elasticity);
        Transform& thing = Thing();
        thing.SetLocalPosition({0.1f, 0.2f, 0.3f});
        thing.SetLocalEuler({10, 20, 30});
        Quat turn = thing.LocalRotation();
        Tweens::PunchMove(&thing, {1, 0, 0}, c.seconds, c.swings, c.elasticity).Loops(2);
        Tween last = Tweens::PunchRotate(&thing, {0, 40, 0}, c.seconds, c.swings, c.elasticity);
        float least = 1, most = -1;
        while (last.IsRunning()) {
            world.Step(c.step);
            least = std::min(least, thing.LocalPosition().x - 0.1f);
            most = std::max(most, thing.LocalPosition().x - 0.1f);
        }
        Run(c.seconds + c.step, c.step);
        EXPECT_EQ(thing.LocalPosition(), (Vec3{0.1f, 0.2f, 0.3f}));
        EXPECT_EQ(thing.LocalRotation(), turn);
        if (c.step < c.seconds) {
            EXPECT_GT(most, 0.7f);
            EXPECT_GE(least, c.elasticity > 0 ? -c.elasticity : -1e-5f);
            EXPECT_EQ(least<-0.1f, c.elasticity> 0);
        }
    }
}

TEST_F(TweensTest, TurnsGoTheShorterWayOrAsWritten) {
    Transform& thing = Thing();
    thing.SetLocalEuler({0, 350, 0});
    Tweens::Rotate(&thing, {0, 30, 0}, 1).Ease(EaseKind::Linear);
    Run(0.5f, 0.1f);
    EXPECT_NEAR(thing.LocalEuler().y, 10, 0.01f);
    Run(0.5f, 0.1f);
    EXPECT_NEAR(thing.LocalEuler().y, 30, 0.01f);
    Tweens::Rotate(&thing, {0, 390, 0}, 1, Turning::Full).Ease(EaseKind::Linear);
    Run(0.5f, 0.1f);
    EXPECT_NEAR(thing.LocalEuler().y, 210, 0.01f);
}

TEST_F(TweensTest, ASequenceRunsInOrderAndLoops) {
    std::string heard;
    auto note = [&](const char* what) { return [&heard, what] { heard += what; }; };
    Sequence sequence;
    sequence.Append(Glide(3, 0.2f).Ease(EaseKind::Linear).OnDone(note("a")))
        .Wait(0.1f)
        .Call(note("b"))
        .Append(Glide(7, 0.2f).OnDone(note("c")));
    sequence.Insert(0.1f, Tweens::To(
                              nullptr, [] { return 0.0f; }, [&](float) {}, 1, 0.1f)
                              .OnDone(note("i")));
    sequence.Loops(2).OnDone(note("!"));
    EXPECT_TRUE(sequence.IsRunning());
    Run(0.1f, 0.1f);
    EXPECT_NEAR(value, 2, 1e-4f);
    Run(0.3f, 0.1f);
    EXPECT_EQ(heard, "aib");
    Run(0.2f, 0.1f);
    EXPECT_NEAR(value, 2, 1e-4f); // the second pass begins with the value of the first
    Run(0.4f, 0.1f);
    EXPECT_EQ(heard, "aibcaibc!");
    EXPECT_EQ(value, 7);

    // One long frame tells the same.
    value = 1;
    heard.clear();
    Sequence().Append(Glide(3, 0.2f).OnDone(note("a"))).Call(note("b")).Loops(3, LoopKind::Yoyo).OnEnd(note("!"));
    world.Step(9);
    EXPECT_EQ(heard, "abab!");
    EXPECT_EQ(value, 3);

    // What ends early leaves its place to others, whom the sequence lets be.
    value = 1;
    Tween part = Glide(3, 0.4f);
    Sequence rest;
    rest.Append(part).Wait(0.2f);
    Run(0.1f, 0.1f);
    part.Kill();
    value = 1;
    Tween other = Glide(9, 10).Ease(EaseKind::Linear);
    Run(0.5f, 0.1f);
    EXPECT_FALSE(rest.IsRunning());
    EXPECT_TRUE(other.IsRunning());
    EXPECT_NEAR(value, 1.4f, 1e-4f);
    other.Kill();

    heard.clear();
    Sequence killed;
    killed.Append(Glide(3, 0.2f).OnEnd(note("a"))).Append(Glide(5, 1).OnEnd(note("b"))).OnDone(note("no"));
    killed.OnEnd(note("e"));
    Run(0.3f, 0.1f);
    killed.Kill();
    EXPECT_EQ(heard, "abe");
}

TEST_F(TweensTest, WhatLiesOnTheScreenGlidesToo) {
    SceneObject& panel = SceneObject::Create("Panel");
    auto* rect = panel.Add<RectTransform>();
    auto* group = panel.Add<CanvasGroup>();
    Tweens::Place(rect, {50, 60}, 0.1f, Axes::Y);
    Tweens::Fade(group, 0.25f, 0.1f);
    Run(0.1f, 0.1f);
    EXPECT_EQ(rect->Place(), (Vec2{0, 60}));
    EXPECT_EQ(group->Alpha(), 0.25f);
}

TEST_F(TweensTest, GameTimeStandsAndRealTimeGoesOn) {
    Transform& thing = Thing();
    Tween game = Glide(5, 0.2f);
    Tween real = Tweens::Scale(&thing, {3, 3, 3}, 0.2f).RealTime();
    Time::SetScale(0);
    Run(0.3f, 0.1f);
    EXPECT_TRUE(game.IsRunning());
    EXPECT_EQ(value, 1);
    EXPECT_FALSE(real.IsRunning());
}
