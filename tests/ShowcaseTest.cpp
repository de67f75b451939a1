/*
 * Plays a whole scene through simulated touches and checks where its objects end up. One test
 * follows the walkers that a button adds and removes; the other plays the same minute twice and
 * compares the final states. Both rely on TestWorld for a fixed random seed and clock, without
 * which the runs wouldn't be repeatable.
 */
#include "platform/device/Device.h"
#include "platform/device/Screen.h"
#include "platform/device/SimulatedInput.h"
#include "platform/device/Window.h"
#include "platform/maths/Random.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"
#include "tests/content/showcase/CWalker.h"

// Uses the demonstration scene "showcase", which combines most parts of the platform.
class Workshop : public testing::Test {
protected:
    static void Open(TestWorld& world) {
        Scenes::Load("showcase");
        // Six frames, so that the scene has started before the first tap.
        world.Run(0.1f);
    }
    static void Tap(TestWorld& world, std::string_view name) {
        SceneObject* object = Find::ByName(name);
        // A failed ASSERT leaves just this function, so the calling test goes on after it.
        ASSERT_TRUE(object) << name;
        world.Touch(MiddleOf(object->GetTransform()));
    }
    // The exact positions of all objects.
    static std::string Positions() {
        std::string text;
        for (SceneObject* object : Find::Everything())
            text += std::string(object->Name()) + Json::Write(object->GetTransform().Position()) + "\n";
        // The next random value reveals runs that drew a different number of values, even if all
        // positions agree.
        return text + Json::Write(Random::Value());
    }
};

TEST_F(Workshop, TheCallButtonAddsAChampionWhoWalksAroundTheCrates) {
    TestWorld world;
    Open(world);
    ASSERT_EQ(Find::All<CWalker>().size(), 1u);
    Tap(world, "Call");
    ASSERT_EQ(Find::All<CWalker>().size(), 2u);
    CWalker* guest = Find::All<CWalker>()[1];
    Vec3 door = guest->Position();
    world.Run(3);
    EXPECT_GT(Distance(guest->Position(), door), 8);
    // Covers ten seconds and measures the distances after every sixth frame.
    for (int i = 0; i < 100; i++) {
        world.Run(0.1f);
        for (CWalker* walker : Find::All<CWalker>())
            for (Vec3 crate : {Vec3{-3.4f, 0, 16}, Vec3{3, 0, 18.5f}})
                EXPECT_GT(Distance(walker->Position(), crate), 1);
    }
    Tap(world, "Call");
    EXPECT_EQ(Find::All<CWalker>().size(), 1u);
}

TEST_F(Workshop, AMinuteHasTheSameResultWithAndWithoutAWindow) {
    auto play = [](WindowKind kind) {
        TestWorld world;
        // Must follow the construction of the world, which reads the profile itself.
        Device::Profile().screen = {108, 192};
        EXPECT_TRUE(Window::Open(kind));
        Open(world);
        SimulatedInput::Play(
            "1 touch 0.5 0.09\n3 touch 0.3 0.19 0.6 0.19 0.5\n20 touch 0.5 0.4 0.5 0.5 0.3\n40 touch 0.86 0.19");
        // 1800 steps of 1/30 second make the minute.
        for (int i = 0; i < 60 * 30; i++) {
            Window::SetVisible(i % 30 == 0); // renders only every thirtieth frame, to save time
            world.Step(1 / 30.0f);
        }
        Window::SetVisible(true);
        Window::Close();
        // Evaluated while the world still exists, since its destructor resets the scene.
        return Positions();
    };
    EXPECT_EQ(play(WindowKind::None), play(WindowKind::Offscreen));
}
