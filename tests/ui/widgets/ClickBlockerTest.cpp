/*
 * Checks which taps and swipes an input-blocking layer lets through, and what reaches the things
 * behind it. Each gesture callback appends a word to one shared string, which the tests compare
 * with what they expect. Some gestures are handed to the layer as finished pointer events, others
 * are played as simulated touches or wheel turns that go through the real input handling. The
 * layer covers the whole canvas and needs its drag control on the same object.
 */
#include "platform/device/SimulatedInput.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/PointerInput.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CClickDragControl.h"

using enum CClickBlocker::EInputType;

class ClickBlocker : public testing::Test {
protected:
    ClickBlocker() {
        layer = &canvas.Place("Blocker", {}, {1080, 1920});
        layer->GetObject().Add<CanvasGroup>();
        control = layer->GetObject().Add<CClickDragControl>();
        control->SetCatchesPointer(true);
        blocker = layer->GetObject().Add<CClickBlocker>();
        blocker->Init();
        blocker->OnSwipeUp(Note("up ")).OnSwipeDown(Note("down ")).OnSwipeLeft(Note("left "));
        blocker->OnSwipeRight(Note("right ")).OnTap(Note("tap "));
    }
    // The trailing space keeps words apart if a gesture reports more than one.
    std::function<void()> Note(const char* word) {
        return [this, word] { told += word; };
    }
    // Sends a finished gesture from the child up to its parents, as a click if both points are
    // equal and otherwise as the end of a drag. The text is cleared first, so the result holds
    // only this gesture.
    std::string After(Vec2 from, Vec2 to) {
        told.clear();
        PointerEvent event;
        event.pressPosition = from;
        event.position = to;
        PassUp(*child, from == to ? PointerHook::Click : PointerHook::EndDrag, event);
        return told;
    }

    TestCanvas canvas;
    RectTransform* layer;
    CClickDragControl* control;
    CClickBlocker* blocker;
    // Needed only by After, so tests with simulated touches leave it null.
    Component* child = nullptr;
    std::string told;
};

TEST_F(ClickBlocker, LetsOnlyTheAllowedInputThrough) {
    child = &canvas.Place("Finger", {}, {10, 10}, layer);
    const Vec2 middle{540, 960};
    blocker->Enable(true, None, nullptr);
    EXPECT_EQ(After(middle, {540, 1200}) + After(middle, middle), "");

    blocker->Enable(true, SwipeUp | SwipeRight | Click, nullptr);
    EXPECT_EQ(After(middle, {540, 1200}), "up ");
    // The finger moves 260 both ways, and a tie goes to the horizontal direction.
    EXPECT_EQ(After(middle, {800, 1220}), "right "); // a diagonal counts as horizontal
    EXPECT_EQ(After(middle, {300, 960}), "");
    EXPECT_EQ(After(middle, {540, 989}), ""); // too short
    // 30 is the shortest distance that counts, so 29 above was ignored.
    EXPECT_EQ(After(middle, {540, 990}), "up ");
    EXPECT_EQ(After(middle, middle), "tap ");

    // The area spans 200 to each side of the middle, so a swipe may end at a height of 1100 but
    // not at 1200, past its edge at 1160.
    blocker->Enable(true, SwipeUp, &canvas.Place("Area", {}, {400, 400}));
    EXPECT_EQ(After(middle, {540, 1100}), "up ");
    EXPECT_EQ(After(middle, {540, 1200}), ""); // ends outside
    control->SetLocked(true);
    EXPECT_EQ(After(middle, {540, 1100}), "");
}

TEST_F(ClickBlocker, EveryGestureCountsAsATapOrASwipe) {
    blocker->Enable(true, SwipeUp | Click, nullptr);
    PointerInput::Current()->SetDragThreshold(80); // as on a phone
    // 31 and 79 are long enough for a swipe but stay below the drag threshold, so they must arrive
    // as taps and not get lost between the two.
    for (float way : {0.0f, 31.0f, 79.0f, 81.0f, 300.0f}) {
        told.clear();
        canvas.world.Touch({540, 960}, {540, 960 + way}, 0.1f);
        EXPECT_EQ(told, way < 80 ? "tap " : "up ") << way;
    }
}

TEST_F(ClickBlocker, TheSmallStepsOfATrackpadAddUpToASwipe) {
    blocker->Enable(true, SwipeUp, nullptr);
    PointerInput::Current()->SetDragThreshold(80);
    auto scroll = [this](int steps) {
        for (int i = 0; i < steps; i++) {
            SimulatedInput::TurnWheel({540, 960}, 0.05f);
            canvas.world.Step();
        }
    };
    scroll(6);
    // The pause separates two scroll movements: six steps on each side of it report nothing, and
    // six more without a pause complete a single swipe.
    canvas.world.Run(0.5f);
    scroll(6);
    EXPECT_EQ(told, "");
    scroll(6);
    EXPECT_EQ(told, "up ");
}

TEST_F(ClickBlocker, ASwipeThatReturnsToItsStartDoesNothing) {
    blocker->Enable(true, SwipeUp | Click, nullptr);
    SimulatedInput::Down(0, {540, 960});
    // The finger travels too far for a tap, yet ends where it began, so there is no direction for
    // a swipe either. The step before each move lets the previous position be handled first.
    for (float height : {1100.0f, 1300.0f, 960.0f}) {
        canvas.world.Step();
        SimulatedInput::Move(0, {540, height});
    }
    canvas.world.Step();
    SimulatedInput::Up(0);
    canvas.world.Step();
    EXPECT_EQ(told, "");
}

TEST_F(ClickBlocker, AQuickTapAfterwardsPressesWhatWasVisibleBehindIt) {
    auto addButton = [this](const char* name) {
        SceneObject& button = canvas.Add<Image>({}, {400, 400}).GetObject();
        // Taking the layer's index puts the button directly behind the layer and in front of
        // buttons added earlier.
        button.GetTransform().SetSiblingIndex(layer->SiblingIndex());
        button.Add<Button>()->clicked.Add(Bind(nullptr, Note(name)));
    };
    auto tapBeforeAndAfterRelease = [this](const std::function<void()>& change) {
        told.clear();
        blocker->Enable(true, None, nullptr);
        canvas.world.Touch({540, 960});
        // Runs between the first tap and the release, so it can alter what the second tap hits.
        change();
        blocker->Enable(false, None, nullptr);
        canvas.world.Run(0.2f);
        canvas.world.Touch({540, 960});
        return told;
    };
    addButton("crate ");
    EXPECT_EQ(tapBeforeAndAfterRelease([] {}), "crate ");
    canvas.world.Run(1);
    // The new button covers the crate at the second tap. Neither may react: the offer is too new,
    // and the crate is hidden.
    EXPECT_EQ(tapBeforeAndAfterRelease([&] { addButton("offer "); }), "") << "it wasn't visible at the first tap";
}
