/*
 * Simulates touches, mouse events and an opened ad, and checks how a CVirtualJoystick turns them
 * into its InputVector, its visible background and presses of the reload key. The fixture builds
 * the stick on a test canvas; a test then queues input, lets the world step, and reads the stick
 * afterwards, because queued events take effect during a step. Simulated fingers, tracked pointers
 * and virtual keys are global, so the fixture resets the first two and the tests clear their key
 * handlers themselves. The last test checks the clamping of CVirtualAxis on its own.
 */
#include "app/IBattleHost.h"
#include "battle/input/CInput.h"
#include "battle/input/CInputController.h"
#include "battle/input/CVirtualJoystick.h"
#include "platform/content/Content.h"
#include "platform/device/InputEvents.h"
#include "platform/device/SimulatedInput.h"
#include "platform/device/Window.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerInput.h"
#include "platform/ui/PointerRaycaster.h"
#include "platform/ui/PointerTracker.h"
#include "tests/platform/ui/TestCanvas.h"
#include <SDL.h>

namespace {
// Has a stage of 1080 by 1920 units with a stick area of the same size, so touch positions in the
// tests count from the lower left corner.
class Steering : public testing::Test {
protected:
    Steering() {
        // Fingers and tracked pointers outlive a test, so one that ends with a finger down could
        // otherwise steer in the next.
        SimulatedInput::LiftAll();
        PointerTracker::Reset();
        RectTransform& area = stage.Place("Stick", {}, {1080, 1920});
        // The pivot moves to the lower left corner, and that corner goes half the stage size to
        // the left and down: 1080 / 2 = 540 and 1920 / 2 = 960.
        area.SetPivot({0, 0});
        area.SetAnchoredPosition(Vec2{-540, -960});
        // Lets the area receive pointers. The covers in later tests use the same flag to keep
        // touches away from it.
        area.GetObject().Add<Image>()->SetCatchesPointer(true);
        background = &stage.Place("Background", {}, {260, 260}, &area);
        RectTransform& pin = stage.Place("Pin", {}, {104, 104}, background);
        stick = area.GetObject().Add<CVirtualJoystick>();
        // The references are in place before the first step, so the stick doesn't run a frame
        // without them.
        stage.world.Set(*stick, {{"backgroundRect", background}, {"pinRect", &pin}});
        stage.world.Step();
    }

    TestCanvas stage;
    RectTransform* background = nullptr;
    CVirtualJoystick* stick = nullptr;
};
} // namespace

TEST_F(Steering, StickAppearsUnderTheThumbAndDisappearsWithIt) {
    // The touch starts after 0.1 s at (0.5, 0.3) of the screen and moves to (0.5, 0.5) within 0.5
    // s, so at 0.4 s the thumb is still on its way.
    SimulatedInput::Play("0.1 touch 0.5 0.3 0.5 0.5 0.5");
    stage.world.Run(0.4f);
    EXPECT_TRUE(background->GetObject().IsActive());
    // The background stays where the touch began, at 0.3 * 1920 = 576, while the thumb goes on.
    EXPECT_NEAR(background->Position().y, 0.3f * 1920, 1);
    EXPECT_GT(stick->InputVector.y, 1); // as far as the thumb has moved
    EXPECT_NEAR(stick->InputVector.x, 0, 0.01f);
    // 0.9 s in total, which is past the end of the touch at 0.6 s.
    stage.world.Run(0.5f);
    EXPECT_EQ(stick->InputVector, Vec2());
    EXPECT_FALSE(background->GetObject().IsActive());
}

TEST_F(Steering, TutorialStickIsAboveTheSystemGestureArea) {
    constexpr float phonesOwn = 80; // from here, swiping up opens the system's app switcher
    // Uses the stick from the content, because the position to be checked is stored there and not
    // in the fixture.
    const SceneObject& shown = *Instantiate(Content::Load<SceneObject>("battle/stick"), &stage.canvas->GetTransform());
    EXPECT_GE(RectTransform::Of(shown.GetTransform().Find("Background"))->Corners()[0].y, phonesOwn);
}

TEST_F(Steering, EarlyTouchSteersWhenNothingCoversTheStick) {
    for (bool isButton : {false, true}) { // a room transition ignores presses, a menu's button handles them
        RectTransform& cover = stage.Place("Cover", {}, {1080, 1920});
        cover.GetObject().Add<Image>()->SetCatchesPointer(true);
        if (isButton)
            cover.GetObject().Add<Button>();
        stage.world.Step();
        SimulatedInput::Down(0, {540, 500});
        stage.world.Step();
        SimulatedInput::Move(0, {540, 700});
        stage.world.Run(0.2f);
        // The press went to the cover, so the stick ignores the 200 units of movement.
        EXPECT_FALSE(stick->IsTouched()) << isButton;
        cover.GetObject().SetActive(false);
        stage.world.Run(0.1f); // the thumb doesn't move
        // The way from 500 to 700, made while the cover was there, still counts once the stick
        // takes over the thumb.
        EXPECT_GT(stick->InputVector.y, 1) << isButton;
        SimulatedInput::Up(0);
        stage.world.Step();
        EXPECT_FALSE(stick->IsTouched()) << isButton;
    }
}

TEST_F(Steering, AThumbThatSlidesOffAButtonSteers) {
    RectTransform& superItem = stage.Place("SuperItem", {}, {176, 176});
    superItem.GetObject().Add<Image>()->SetCatchesPointer(true);
    int clicks = 0;
    superItem.GetObject().Add<Button>()->clicked.Add(Bind(stick, [&] { clicks++; }));
    stage.world.Step();
    for (const float way : {5.0f, 120.0f}) {
        // The item reaches 88 units up from the middle of the stage, to 960 + 88 = 1048, so the
        // press is 3 units inside it. Moving by 5 ends just outside and still clicks; moving by
        // 120 steers instead and must not click.
        SimulatedInput::Down(0, {540, 1045});
        stage.world.Step();
        SimulatedInput::Move(0, {540, 1045 + way});
        stage.world.Run(0.1f);
        EXPECT_EQ(stick->IsTouched(), way > 100);
        SimulatedInput::Up(0);
        stage.world.Run(0.5f);
    }
    EXPECT_EQ(clicks, 1) << "released slightly beside it";
}

// Touch screens report several events per frame.
TEST_F(Steering, FollowsAllEventsOfAFrameWithoutDelay) {
    for (auto* end : {&SimulatedInput::Up, &SimulatedInput::Cancel}) {
        // Press and movement arrive between two steps, so one step has to handle both to reach a
        // vector above 1.
        SimulatedInput::Down(0, {540, 500});
        SimulatedInput::Move(0, {540, 700});
        SimulatedInput::Down(7, {540, 300}); // the other thumb
        SimulatedInput::Move(7, {540, 290});
        stage.world.Step();
        EXPECT_GT(stick->InputVector.y, 1);
        // Lifted before the first thumb, because a second thumb that is still down would take over
        // the steering.
        SimulatedInput::Up(7);

        // Finger 0 moves, ends and is pressed again within one frame. Looking just at its last
        // position would give a movement from (540, 500) to (800, 300).
        SimulatedInput::Move(0, {540, 710});
        end(0);
        SimulatedInput::Down(0, {800, 300}); // another touch, which must not steer the first stick
        stage.world.Step();
        EXPECT_EQ(stick->InputVector, Vec2());
        SimulatedInput::Up(0);
        stage.world.Run(0.1f);
    }
}

TEST_F(Steering, RestingThumbDoesntMoveTheHero) {
    for (int i = 0; i < 40; i++) {
        // Uneven fractions, up to about (890.6, 1201.8), would reveal a rounding difference
        // between the stick's origin and the thumb, since the vector has to be exactly zero.
        SimulatedInput::Down(0, {200.3f + 17.7f * static_cast<float>(i), 300.9f + 23.1f * static_cast<float>(i)});
        stage.world.Step();
        EXPECT_TRUE(stick->IsTouched());
        EXPECT_EQ(stick->InputVector, Vec2()) << i;
        SimulatedInput::Up(0);
        stage.world.Step();
    }
}

TEST_F(Steering, OnlyTheFirstThumbSteersAndNotFromTheScreenEdge) {
    // Starts 0.03 * 1080 = 32.4 units from the left edge. The touch is ignored even after it has
    // moved far into the screen.
    SimulatedInput::Play("0 touch 0.03 0.3 0.3 0.5 0.3");
    stage.world.Run(0.2f);
    EXPECT_EQ(stick->InputVector, Vec2());
    stage.world.Run(0.3f);

    SimulatedInput::Play("0 touch 0.5 0.3 0.5 0.5 1");
    stage.world.Run(0.3f);
    // The second finger moves 200 units to the right, which would show in x if it had any
    // influence.
    SimulatedInput::Down(7, {700, 600});
    stage.world.Step();
    SimulatedInput::Move(7, {900, 600});
    stage.world.Step();
    SimulatedInput::Up(7);
    stage.world.Step();
    EXPECT_NEAR(stick->InputVector.x, 0, 0.01f);
    EXPECT_GT(stick->InputVector.y, 0);

    // The first touch lasts 1 s and is still down here, so it is the ad that ends the steering.
    BattleHost().OnAdOpened.Invoke();
    EXPECT_FALSE(stick->IsTouched());
    EXPECT_EQ(stick->InputVector, Vec2());
}

TEST_F(Steering, SecondThumbTakesOverWhenTheFirstIsLifted) {
    SimulatedInput::Down(0, {400, 500});
    stage.world.Step();
    SimulatedInput::Down(1, {700, 500});
    stage.world.Step();
    SimulatedInput::Move(1, {700, 700});
    stage.world.Step();
    // The first thumb rests and still owns the stick, so the second one's 200 units have no effect
    // yet.
    EXPECT_EQ(stick->InputVector, Vec2());
    SimulatedInput::Up(0);
    stage.world.Run(0.1f); // the thumb doesn't move
    EXPECT_GT(stick->InputVector.y, 1);
}

// Such as the hand that holds the phone.
TEST_F(Steering, AFingerAtTheEdgeDoesntKeepAThumbFromSteering) {
    RectTransform& cover = stage.Place("Cover", {}, {1080, 1920});
    cover.GetObject().Add<Image>()->SetCatchesPointer(true);
    stage.world.Step();
    // The finger at the edge is pressed first and is also down when the cover disappears, so the
    // stick has to pass over it to find the thumb.
    SimulatedInput::Down(1, {20, 700});
    SimulatedInput::Down(0, {540, 500});
    stage.world.Step();
    cover.GetObject().SetActive(false);
    stage.world.Run(0.2f);
    SimulatedInput::Move(0, {540, 700});
    stage.world.Step();
    EXPECT_GT(stick->InputVector.y, 1);
    SimulatedInput::Up(0);
    SimulatedInput::Up(1);
    stage.world.Run(0.1f);
}

TEST_F(Steering, DoubleTapReloads) {
    struct Case {
        std::string_view script;
        int reloads;
    };
    // Positions are fractions of the screen. Taps 0.12 s and 0.02 * 1080 = 21.6 units apart make a
    // pair; 0.4 s or 432 units are too much. In the last case the first touch moves by 37.8 units,
    // which is steering and no tap.
    const Case cases[] = {
        {"0 touch 0.5 0.3\n0.12 touch 0.52 0.3", 1},
        {"0 touch 0.5 0.3\n0.12 touch 0.52 0.3\n0.22 touch 0.5 0.3", 1}, // the third tap starts a new pair
        {"0 touch 0.5 0.3\n0.4 touch 0.5 0.3", 0},
        {"0 touch 0.3 0.3\n0.12 touch 0.7 0.3", 0},
        {"0 touch 0.5 0.3 0.535 0.3 0.08\n0.15 touch 0.5 0.3", 0}, // the first one has steered
    };
    for (const Case& one : cases) {
        int reloads = 0;
        CInput::GetVirtualKey(EInputKey::Reload).OnPress = [&](bool) { reloads++; };
        SimulatedInput::Play(one.script);
        // Leaves more than 0.4 s between the last tap of a case and the first of the next, so they
        // can't form a pair.
        stage.world.Run(1);
        // The key is global and its handler refers to a local variable, so it must be removed
        // before that variable is gone.
        CInput::GetVirtualKey(EInputKey::Reload).OnPress = nullptr;
        EXPECT_EQ(reloads, one.reloads) << one.script;
    }
}

TEST_F(Steering, FollowsAMouseThatMovesFurtherThanAThumb) {
    for (bool isMouse : {false, true}) {
        InputEvents::AddMouseButton(0, isMouse);
        SimulatedInput::Down(0, {300, 500});
        stage.world.Step();
        SimulatedInput::Move(0, {900, 500});
        stage.world.Step();
        EXPECT_GT(stick->InputVector.x, 0);
        // At 700 a thumb is still to the right of its start at 300 and keeps steering right. For a
        // mouse, moving back by 200 from 900 is enough to steer left.
        SimulatedInput::Move(0, {700, 500});
        stage.world.Step();
        EXPECT_EQ(stick->InputVector.x < 0, isMouse);
        EXPECT_NEAR(background->Position().x, 300, 1); // or it would leave the picture in full screen
        SimulatedInput::Up(0);
        stage.world.Run(0.1f);
    }
}

// In full screen, the pointer may rest on the last row of pixels.
TEST_F(Steering, AMousePushedAgainstTheScreenEdgeSteers) {
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    const int x = Window::PixelSize().width / 2, height = Window::PixelSize().height;
    // Raw SDL events are needed to test the way from the window to the stick. Their y grows
    // downwards, so height - 1 is the lowest row.
    SDL_Event event{};
    event.button = {SDL_MOUSEBUTTONDOWN, 0, SDL_GetWindowID(SDL_GL_GetCurrentWindow()), 0, SDL_BUTTON_LEFT, 1, 1, 0, x,
                    height - 1};
    SDL_PushEvent(&event);
    stage.world.Step();
    stage.world.Step(); // sets the pointer back to the middle
    // 50 pixels down from the middle, which has to become a negative y in the stick's vector.
    event.motion = {SDL_MOUSEMOTION, 0, event.button.windowID, 0, SDL_BUTTON_LMASK, x, height / 2 + 50, 0, 50};
    SDL_PushEvent(&event);
    stage.world.Step();
    stage.world.Step();
    EXPECT_LT(stick->InputVector.y, 0);
    event.button = {SDL_MOUSEBUTTONUP, 0, event.motion.windowID, 0, SDL_BUTTON_LEFT, 0, 1, 0, x, height / 2 + 50};
    SDL_PushEvent(&event);
    stage.world.Step();
    Window::Close();
}

TEST_F(Steering, ClickingToShootReloadsOnlyOnce) {
    int reloads = 0;
    CInput::GetVirtualKey(EInputKey::Reload).OnPress = [&](bool) { reloads++; };
    InputEvents::AddMouseButton(0, true);
    // The pauses of 0.1 s leave three separate pairs among the seven clicks: first and second,
    // fourth and fifth, sixth and seventh. Still, just one reload may come of them.
    for (const float pause : {0.1f, 0.1f, 0.2f, 0.1f, 0.2f, 0.1f, 0.2f}) { // some are too long for a double click
        stage.world.Touch({540, 500});
        stage.world.Run(pause);
    }
    CInput::GetVirtualKey(EInputKey::Reload).OnPress = nullptr;
    EXPECT_EQ(reloads, 1);
}

// Length 2 is cut to 1 while RawValue() keeps it; (0.3, 0.4) has length 0.5 and stays as it is.
TEST(VirtualAxis, ValueIsClampedToLengthOne) {
    CVirtualAxis axis;
    axis.SetVal({2, 0});
    EXPECT_EQ(axis.RawValue(), Vec2(2, 0));
    EXPECT_EQ(axis.Value(), Vec2(1, 0));
    axis.SetVal({0.3f, 0.4f});
    EXPECT_EQ(axis.Value(), Vec2(0.3f, 0.4f));
}
