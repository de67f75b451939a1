/*
 * Checks how simulated touches, keys and scripts turn into what a game reads from Input. Events
 * are given to SimulatedInput, and world.Step then runs a frame in which they take effect, though
 * a held key changes its axis without one. Several events before a single step may be merged or
 * spread over the following frames, which is what the expected phases describe. The last test
 * covers the safe area of the screen.
 */
#include "platform/device/SimulatedInput.h"
#include "platform/device/Device.h"
#include "platform/device/Input.h"
#include "platform/device/Screen.h"
#include "tests/TestWorld.h"

// The phases of the first touch in the next frames.
static std::string Phases(TestWorld& world, int frames) {
    std::string text;
    for (int i = 0; i < frames; i++) {
        world.Step();
        text += Input::TouchCount() ? EnumName(Input::GetTouch(0).phase) + " " : "- ";
    }
    return text;
}

TEST(SimulatedInput, ATapShorterThanAFrameShowsAllPhases) {
    TestWorld world;
    SimulatedInput::Down(0, {10, 20});
    SimulatedInput::Move(0, {30, 20});
    SimulatedInput::Move(0, {50, 20});
    SimulatedInput::Up(0);
    SimulatedInput::Down(0, {70, 20});
    // Both movements share one Moved frame. The second touch waits until the first one has ended,
    // then rests, as nothing moves it.
    EXPECT_EQ(Phases(world, 6), "Began Moved Ended Began Still Still ");
    EXPECT_EQ(Input::GetTouch(0).position, (Vec2{70, 20}));
    SimulatedInput::Cancel(0);
    EXPECT_EQ(Phases(world, 2), "Cancelled - ");
}

// Touch screens report a changed pressure as a movement, usually just before the finger leaves.
TEST(SimulatedInput, ARestingFingerIsLiftedWithoutDelay) {
    TestWorld world;
    SimulatedInput::Down(0, {10, 20});
    world.Step();
    // The position is the same as before, so this takes up no frame and the next one already shows
    // Ended.
    SimulatedInput::Move(0, {10, 20});
    SimulatedInput::Up(0);
    EXPECT_EQ(Phases(world, 2), "Ended - ");
}

// The mouse may go on moving after its touch was cancelled, such as in another window.
TEST(SimulatedInput, MovementsAfterACancelledTouchDontDelayTheNextOne) {
    TestWorld world;
    SimulatedInput::Down(0, {10, 20});
    world.Step();
    SimulatedInput::Cancel(0);
    // These 19 movements belong to no touch. If each took a frame, the next touch would begin
    // late.
    for (float x = 11; x < 30; x++)
        SimulatedInput::Move(0, {x, 20});
    SimulatedInput::Up(0);
    SimulatedInput::Down(0, {70, 20});
    EXPECT_EQ(Phases(world, 2), "Cancelled Began ");
}

TEST(SimulatedInput, AKeyIsPressedInOneFrameOnly) {
    TestWorld world;
    world.Press(Key::Escape);
    EXPECT_FALSE(Input::Pressed(Key::Escape));
    world.Step();
    EXPECT_TRUE(Input::Pressed(Key::Escape) && Input::AnyPressed());
    world.Step();
    EXPECT_FALSE(Input::Pressed(Key::Escape) || Input::AnyPressed());

    SimulatedInput::Hold(Key::A, true);
    EXPECT_EQ(Input::Axis("Horizontal"), -1);
    // A pulls the axis to -1 and Right to 1, so both together give 0.
    SimulatedInput::Hold(Key::Right, true);
    EXPECT_EQ(Input::Axis("Horizontal"), 0);
}

TEST(SimulatedInput, PlaysAScriptOnTimeAndRejectsInvalidLines) {
    TestWorld world;
    ASSERT_TRUE(SimulatedInput::Play("# a swipe, then back\n0.1 touch 0.5 0 0.5 1 0.2\n\n0.5 key Escape # goes\n"));
    world.Step(0.05f);
    EXPECT_EQ(Input::TouchCount(), 0);
    world.Step(0.05f);
    ASSERT_EQ(Input::TouchCount(), 1);
    // The script gives positions as fractions of the screen: 0.5 of 1080 is 540. Halfway through
    // the swipe of 0.2 seconds, y is half of 1920.
    EXPECT_EQ(Input::GetTouch(0).position, (Vec2{540, 0}));
    world.Step(0.1f);
    EXPECT_NEAR(Input::GetTouch(0).position.y, 960, 1);
    world.Run(0.2f);
    EXPECT_EQ(Input::TouchCount(), 0);
    world.Step(0.1f);
    EXPECT_TRUE(Input::Pressed(Key::Escape));

    std::string why;
    for (const char* wrong : {"x touch 1 1", "1 touch 1", "1 touch 1 1 2", "1 key Nothing", "1 key A b", "1 jump"}) {
        // The leading line break puts the wrong line second, so blank lines have to be counted,
        // too.
        EXPECT_FALSE(SimulatedInput::Play(std::string("\n") + wrong, &why)) << wrong;
        EXPECT_NE(why.find("line 2"), std::string::npos);
    }
}

TEST(Screen, SafeAreaScalesWithTheResolution) {
    TestWorld world;
    Device::Profile().notch = 96;
    Device::Profile().homeBar = 48;
    // The height is 1920 - 96 - 48 = 1776. At half the resolution both margins halve as well,
    // which leaves 960 - 48 - 24 = 888.
    EXPECT_EQ(Screen::SafeArea(), (Rect{0, 48, 1080, 1776}));
    Screen::SetSize({540, 960});
    EXPECT_EQ(Screen::SafeArea(), (Rect{0, 24, 540, 888}));
}
