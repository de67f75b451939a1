/*
 * Plays touches and turns of the mouse wheel on a small canvas and checks who receives which
 * events, and how lists scroll. Recording components append their events to one shared string, so
 * the order between different objects is tested too. Input takes effect when the world steps, so
 * the helpers of the fixture change one finger and then run a frame. Several tests depend on
 * simulated time, as quick taps form a series and released lists keep moving.
 */
#include "platform/device/SimulatedInput.h"
#include "platform/scene/App.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerInput.h"
#include "platform/ui/PointerRaycaster.h"
#include "platform/ui/RayFilter.h"
#include "platform/ui/RectMask.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Tweens.h"
#include "tests/platform/ui/TestCanvas.h"

namespace {
std::string events; // all recorded events, in order

// Records events as "object.event".
class EventRecorder : public Component {
    DESCRIBED(EventRecorder)

protected:
    // The space at the end separates the events. The expected texts and the ends_with checks
    // include it.
    void Record(std::string_view what) { events += std::string(Name()) + "." + std::string(what) + " "; }
};
// Has no drag events, so a drag that starts on the button goes to the list around it.
class Presser : public EventRecorder {
    DESCRIBED(Presser)

public:
    void OnPointerDown(PointerEvent&) override { Record("down"); }
    void OnPointerUp(PointerEvent&) override { Record("up"); }
    void OnClick(PointerEvent&) override { Record("click"); }
};
class Dragger : public EventRecorder {
    DESCRIBED(Dragger)

public:
    void OnPotentialDrag(PointerEvent&) override { Record("maybe"); }
    void OnBeginDrag(PointerEvent&) override { Record("begin"); }
    void OnDrag(PointerEvent&) override {
        // Successive drag events are recorded once, so the expected text doesn't depend on the
        // number of moves or frames.
        if (!events.ends_with("drag "))
            Record("drag");
    }
    void OnEndDrag(PointerEvent&) override { Record("end"); }
};
class HoleFilter : public Component, public RayFilter {
    DESCRIBED(HoleFilter)

public:
    // Refuses the middle of the screen, where x is 540.
    bool TakesPointer(Vec2 point) override { return point.x < 500; }
};

DESCRIBE(EventRecorder, Component)
END
DESCRIBE(Presser, EventRecorder)
END
DESCRIBE(Dragger, EventRecorder)
END
DESCRIBE(HoleFilter, Component)
END
} // namespace

// A draggable list of 600 x 600 in the middle of the screen, with a button of 200 x 200 in it.
class Gestures : public testing::Test {
protected:
    Gestures() {
        // The string is global and still holds the events of the previous test.
        events.clear();
        Image& ground = stage.Add<Image>({}, {600, 600});
        list = &ground.GetObject();
        list->SetName("list");
        list->Add<Dragger>();
        Image& face = stage.Add<Image>({}, {200, 200}, &ground.GetTransform());
        button = &face.GetObject();
        button->SetName("button");
        button->Add<Presser>();
        stage.world.Step();
    }
    // This and the next two run one frame per change, so a press and its release are never in the
    // same frame. Tests that need both in one frame call SimulatedInput themselves.
    void Down(Vec2 at, int finger = 0) {
        SimulatedInput::Down(finger, at);
        stage.world.Step();
    }
    void Move(Vec2 to, int finger = 0) {
        SimulatedInput::Move(finger, to);
        stage.world.Step();
    }
    void Up(int finger = 0) {
        SimulatedInput::Up(finger);
        stage.world.Step();
    }

    // The button covers x 440 to 640 and y 860 to 1060, the list x 240 to 840 and y 660 to 1260.
    // So onList is left of the button, and outside hits neither.
    static constexpr Vec2 middle{540, 960}, onList{300, 960}, outside{100, 100};
    TestCanvas stage;
    // Both belong to the scene, and a test may destroy them.
    SceneObject* list;
    SceneObject* button;
};

// All gestures run one after the other on the same objects, so each has to turn on again what it
// turned off. A press on the button also sends "maybe" to the list, which is told of a possible
// drag before the finger moves.
TEST_F(Gestures, SendEventsToTheirReceivers) {
    struct Gesture {
        const char* name;
        std::function<void()> make;
        const char* expected;
    };
    const Gesture gestures[] = {
        {"tap",
         [&] {
             Down(middle);
             Up();
         },
         "button.down list.maybe button.up button.click "},
        {"tap that moves less than the threshold",
         [&] {
             Down(middle);
             // 5 pixels are too few to begin a drag, so the press stays a tap.
             Move(middle + Vec2{5, 0});
             Up();
         },
         "button.down list.maybe button.up button.click "},
        {"tap at the edge, released slightly outside",
         [&] {
             // The button ends 100 pixels from its middle. The press is 3 pixels inside and the
             // release 4 pixels outside, which still counts as a click.
             Down(middle + Vec2{97, 0});
             Move(middle + Vec2{104, 0});
             Up();
         },
         "button.down list.maybe button.up button.click "},
        {"drag of the list that starts on the button",
         [&] {
             Down(middle);
             // 30 pixels are enough for a drag. The list takes over the finger, and the button
             // gets its "up" without a click.
             Move(middle + Vec2{0, 30});
             Move(middle + Vec2{0, 60});
             Up();
         },
         "button.down list.maybe list.begin button.up list.drag list.end "},
        {"drag beside the button",
         [&] {
             Down(onList);
             Move(onList + Vec2{0, 30});
             Up();
         },
         "list.maybe list.begin list.drag list.end "},
        {"press cancelled by the system",
         [&] {
             Down(middle);
             // The button must be released, or it would keep looking pressed, but a cancelled
             // press is no click.
             SimulatedInput::Cancel(0);
             stage.world.Step();
         },
         "button.down list.maybe button.up "},
        {"drag cancelled by the system",
         [&] {
             Down(onList);
             Move(onList + Vec2{0, 30});
             // A cancelled drag still ends, so the receiver can rely on one "end" for each
             // "begin".
             SimulatedInput::Cancel(0);
             stage.world.Step();
         },
         "list.maybe list.begin list.drag list.end "},
        {"lost focus",
         [&] {
             Down(middle);
             // The finger is lifted while the app has no focus, and the press ends without a
             // click.
             App::SetFocus(false);
             Up();
             App::SetFocus(true);
         },
         "button.down list.maybe button.up "},
        {"button deactivated while pressed",
         [&] {
             Down(middle);
             // The button gets its "up" although it is inactive by then, and the later release of
             // the finger adds nothing.
             button->SetActive(false);
             stage.world.Step();
             Up();
             button->SetActive(true);
         },
         "button.down list.maybe button.up "},
        {"component disabled while pressed",
         [&] {
             Down(middle);
             // Here the object stays active and only its receiver is disabled, with the same
             // result.
             button->Get<Presser>()->SetEnabled(false);
             stage.world.Step();
             Up();
             button->Get<Presser>()->SetEnabled(true);
         },
         "button.down list.maybe button.up "},
        {"canvas disabled while dragged",
         [&] {
             Down(onList);
             Move(onList + Vec2{0, 30});
             // The drag has to end even though its canvas can no longer be hit.
             stage.canvas->SetEnabled(false);
             stage.world.Step();
             Up();
             stage.canvas->SetEnabled(true);
         },
         "list.maybe list.begin list.drag list.end "},
        {"two fingers, the second one released first",
         [&] {
             Down(middle);
             // Each finger has its own press: the second one sends another "maybe" to the list,
             // and its release doesn't disturb the button, which is still clicked by the first.
             Down(onList, 1);
             Up(1);
             Up();
         },
         "button.down list.maybe list.maybe button.up button.click "},
        {"press released outside",
         [&] {
             // With the Dragger enabled, this move would begin a drag and take the press from the
             // button. Without it, only the place of the release prevents the click.
             list->Get<Dragger>()->SetEnabled(false);
             Down(middle);
             Move(outside);
             Up();
             list->Get<Dragger>()->SetEnabled(true);
         },
         "button.down button.up "},
        {"tap on nothing",
         [&] {
             Down(outside);
             Up();
         },
         ""},
    };
    for (const Gesture& gesture : gestures) {
        events.clear();
        gesture.make();
        EXPECT_EQ(events, gesture.expected) << gesture.name;
        // One more frame lets what was enabled again take effect before the next gesture.
        stage.world.Step();
    }
}

TEST_F(Gestures, ReleaseAButtonThatIsDestroyedWhilePressed) {
    Down(middle);
    Destroy(button);
    stage.world.Step();
    Up();
    // The recorder runs on the button itself, so "up" has to arrive before the object is gone. The
    // real release then finds no receiver.
    EXPECT_EQ(events, "button.down list.maybe button.up ");
}

// A fast double tap on an item opened its panel, and the second tap pressed the panel's button.
TEST_F(Gestures, ASeriesOfTapsDoesNotPressWhatAppearsMeanwhile) {
    // Captures only the fixture, as do the panels below, so both can be called in any order.
    auto tap = [this] {
        Down(middle);
        Up();
    };
    auto tapOn = [&](int times) {
        events.clear();
        for (; times > 0; times--) {
            // A pause of 0.2 seconds is short enough for the next tap to continue the series.
            stage.world.Run(0.2f);
            tap();
        }
    };
    auto addPanel = [this] {
        // Added last, the panel lies in front of the list and covers the middle, where all taps
        // go.
        SceneObject& panel = stage.Add<Image>({}, {400, 400}).GetObject();
        panel.SetName("panel");
        panel.Add<Presser>();
    };
    tap();
    addPanel();
    // These taps continue the one that came before the panel, so it gets "down" and "up" but no
    // click.
    tapOn(3);
    EXPECT_EQ(events, "panel.down panel.up panel.down panel.up panel.down panel.up ");
    stage.world.Run(0.3f); // ends the series of taps
    // With the pause inside tapOn, 0.5 seconds have passed since the last tap, so both of these
    // count.
    tapOn(2);
    EXPECT_EQ(events, "panel.down panel.up panel.click panel.down panel.up panel.click ");
    // A second panel of the same name covers the first in the middle of a series. Four taps, the
    // last about 0.8 seconds after it appeared, must click neither of them, while the fifth, after
    // about a second, does.
    addPanel();
    tapOn(4);
    EXPECT_EQ(events.find("click"), std::string::npos);
    tapOn(1); // the panel has been visible long enough
    EXPECT_EQ(events, "panel.down panel.up panel.click ");
}

TEST_F(Gestures, AQuickTapOnANeighbourPressesIt) {
    // It covers x 640 to 840 and so begins exactly where the button ends.
    SceneObject& neighbour = stage.Add<Image>({200, 0}, {200, 200}, &list->GetTransform()).GetObject();
    neighbour.SetName("neighbour");
    neighbour.Add<Presser>();
    stage.world.Step();
    // The first tap is 3 pixels left of the common border, on the button, and the second 3 pixels
    // right of it. They follow each other without a pause, but the neighbour was already visible
    // before the first, so its click counts.
    for (float fromBorder : {-3.0f, 3.0f}) {
        Down(middle + Vec2{100 + fromBorder, 0});
        Up();
    }
    EXPECT_TRUE(events.ends_with("neighbour.click ")) << events;
}

// Each obstacle is an image of 400 x 400 over the button, changed in one way. An invisible group
// still blocks the pointer: only its own switch, a filter or the drawing order lets the touch
// through.
TEST_F(Gestures, PassThroughWhatReceivesNoPointers) {
    struct Obstacle {
        const char* name;
        std::function<void(SceneObject&)> make;
        bool reachesButton;
    };
    const Obstacle obstacles[] = {
        {"image in front", [](SceneObject&) {}, false},
        {"image that receives no pointers", [](SceneObject& o) { o.Get<Image>()->SetCatchesPointer(false); }, true},
        {"group that receives no pointers", [](SceneObject& o) { o.Add<CanvasGroup>()->SetCatchesPointer(false); },
         true},
        {"invisible group", [](SceneObject& o) { o.Add<CanvasGroup>()->SetAlpha(0); }, false},
        {"filter that lets the pointer pass", [](SceneObject& o) { o.Add<HoleFilter>(); }, true},
        {"image behind", [](SceneObject& o) { o.GetTransform().SetFirst(); }, true},
    };
    for (const Obstacle& obstacle : obstacles) {
        events.clear();
        SceneObject& image = stage.Add<Image>({}, {400, 400}).GetObject();
        obstacle.make(image);
        stage.world.Touch(middle);
        EXPECT_EQ(events.find("button.click") != std::string::npos, obstacle.reachesButton) << obstacle.name;
        // Removed with a frame of its own, so the next obstacle is tested alone.
        Destroy(&image);
        stage.world.Step();
    }
}

TEST_F(Gestures, AreLimitedByAMask) {
    list->Add<RectMask>();
    RectTransform::Of(&button->GetTransform())->SetAnchoredPosition({0, 300}); // its upper half is outside the list
    // The button now covers y 1160 to 1360, but the list ends at 1260. This touch at 1310 is on
    // the button and outside the mask, the next one at 1210 is inside both.
    stage.world.Touch({540, 960 + 350});
    EXPECT_EQ(events, "");
    stage.world.Touch({540, 960 + 250});
    EXPECT_EQ(events, "button.down list.maybe button.up button.click ");
}

TEST_F(Gestures, ReachTheFrontmostCanvas) {
    SceneObject& layer = stage.Place("layer", {}, {400, 400}).GetObject();
    auto* canvas = layer.Add<Canvas>();
    layer.Add<PointerRaycaster>();
    SceneObject& front = stage.Add<Image>({}, {400, 400}, &layer.GetTransform()).GetObject();
    front.SetName("front");
    front.Add<Presser>();
    // As the first child, the layer would lie behind the list. So it is only its own order that
    // brings it to the front, and a negative one puts it back.
    layer.GetTransform().SetFirst();
    canvas->SetOwnOrder(true);
    canvas->SetOrder(5);
    stage.world.Touch(middle);
    EXPECT_EQ(events, "front.down front.up front.click ");
    events.clear();
    canvas->SetOrder(-5);
    // Keeps the second touch from counting as part of a series with the first.
    stage.world.Run(0.4f);
    stage.world.Touch(middle);
    EXPECT_EQ(events, "button.down list.maybe button.up button.click ");
}

// 600 of its 2000 units are visible.
TEST_F(Gestures, ScrollAListThatSpringsBackAndContinuesASwipe) {
    auto* view = list->Add<ScrollView>();
    list->Get<Dragger>()->SetEnabled(false);
    // At -700 the top of the content, 1000 above its middle, meets the top of the list at 300. The
    // view is then at 1, its upper end, and 1400 units remain to scroll.
    RectTransform& content = stage.Place("content", {0, -700}, {600, 2000}, &list->GetTransform());
    stage.world.Set(*view, {{"content", &content}});
    EXPECT_FLOAT_EQ(view->Vertical(), 1);

    stage.world.Touch(onList, onList + Vec2{0, 280}, 0.2f);
    float released = view->Vertical();
    // 280 of the 1400 hidden units are 0.2, so the view is near 0.8 when the finger leaves.
    EXPECT_NEAR(released, 1 - 280 / 1400.0f, 0.03f);
    stage.world.Run(2);
    EXPECT_LT(view->Vertical(), released - 0.02f) << "it continues after a swipe";

    Down({300, 1200});
    Move({300, 700});
    // The finger goes down by 1100 pixels in all, further than the list has scrolled, and pulls
    // the content past its upper end.
    Move({300, 100});
    EXPECT_GT(view->Vertical(), 1) << "it can be pulled beyond its end";
    Up();
    stage.world.Run(2);
    // The time is long enough to spring back exactly to the end.
    EXPECT_FLOAT_EQ(view->Vertical(), 1);
}

// The finger leaves at the beginning of a long frame, in which the list hardly moves.
TEST_F(Gestures, ASwipeContinuesAtLowFrameRates) {
    auto* view = list->Add<ScrollView>();
    RectTransform& content = stage.Place("content", {0, -700}, {600, 2000}, &list->GetTransform());
    stage.world.Set(*view, {{"content", &content}});
    Down(onList);
    // The finger moves 100 pixels per frame of 0.05 seconds, but only 3 in the last, where it is
    // also lifted before the step. That frame alone would give 60 units per second, at most 30 in
    // the half second that follows. The test wants more than 140, so the earlier movement must
    // count.
    for (const float moved : {100.0f, 200.0f, 203.0f}) {
        SimulatedInput::Move(0, onList + Vec2{0, moved});
        if (moved > 200)
            SimulatedInput::Up(0);
        stage.world.Step(0.05f);
    }
    const float released = view->Vertical();
    stage.world.Run(0.5f);
    EXPECT_LT(view->Vertical(), released - 0.1f);
}

TEST_F(Gestures, TwoThumbsScrollAListAlternately) {
    auto* view = list->Add<ScrollView>();
    list->Get<Dragger>()->SetEnabled(false);
    RectTransform& content = stage.Place("content", {0, -700}, {600, 2000}, &list->GetTransform());
    stage.world.Set(*view, {{"content", &content}});
    // How many units the content has moved from its upper end.
    const auto offset = [&] { return (1 - view->Vertical()) * 1400; };
    Down({300, 700}, 0);
    Move({300, 900}, 0);
    // Within 1 of the full 200 pixels, so the way to the drag threshold isn't lost.
    EXPECT_NEAR(offset(), 200, 1);
    // The second thumb takes over the list from where it is, without a jump, and adds its own 100
    // pixels.
    Down({700, 700}, 1);
    Move({700, 800}, 1);
    Move({300, 901}, 0);
    EXPECT_NEAR(offset(), 300, 1) << "the first thumb no longer moves the list";
    // Lifting the thumb that no longer drags must not end the drag of the other.
    Up(0);
    Move({700, 900}, 1);
    EXPECT_NEAR(offset(), 400, 1) << "the second one still does";
}

TEST_F(Gestures, TheMouseWheelScrollsTheListUnderThePointer) {
    auto* view = list->Add<ScrollView>();
    RectTransform& content = stage.Place("content", {0, -700}, {600, 2000}, &list->GetTransform());
    stage.world.Set(*view, {{"content", &content}});
    // At 700 in the content, the window lies exactly over the visible part of the outer list.
    RectTransform& window = stage.Place("window", {0, 700}, {600, 600}, &content);
    stage.Add<Image>({}, {600, 600}, &window).GetObject().Add<Presser>();
    auto* inner = window.GetObject().Add<ScrollView>();
    // The inner content is 100 units higher than its window and begins at its upper end, so it has
    // little to scroll.
    RectTransform& more = stage.Place("more", {0, -50}, {600, 700}, &window);
    stage.world.Set(*inner, {{"content", &more}});
    auto turn = [&](float notches) {
        SimulatedInput::TurnWheel(onList, notches);
        stage.world.Run(0.5f);
    };
    events.clear();
    turn(-1);
    EXPECT_EQ(view->Vertical(), 1) << "already at its end";
    // One notch is enough to bring the inner list to its lower end. Only the next one, which it
    // can't use, goes to the outer list.
    turn(1);
    EXPECT_EQ(inner->Vertical(), 0);
    EXPECT_EQ(view->Vertical(), 1) << "the inner list scrolls first";
    turn(1);
    const float moved = view->Vertical();
    EXPECT_LT(moved, 1);
    Down(onList);
    turn(1);
    EXPECT_EQ(view->Vertical(), moved) << "a finger holds the list";
    Up();
    EXPECT_EQ(events.find("window"), events.npos);
    SimulatedInput::TurnWheel({1, 1}, 1);
    stage.world.Run(0.5f);
    EXPECT_EQ(view->Vertical(), moved) << "the pointer is outside";
}

TEST_F(Gestures, ATouchThatStopsAScrollingListPressesNothing) {
    auto* view = list->Add<ScrollView>();
    list->Get<Dragger>()->SetEnabled(false);
    RectTransform& content = stage.Place("content", {0, -700}, {600, 2000}, &list->GetTransform());
    stage.world.Set(*view, {{"content", &content}});
    // The row fills the whole content, so a touch on the list hits it wherever the list has
    // scrolled to.
    SceneObject& row = stage.Add<Image>({}, {600, 2000}, &content).GetObject();
    row.SetName("row");
    row.Add<Presser>();
    // Touches the list and tells whether the row was clicked. The touch itself stops a moving
    // list, so a second call finds it at rest.
    auto isPressed = [&] {
        events.clear();
        stage.world.Touch(onList);
        return events.find("row.click") != events.npos;
    };
    auto swipe = [&](float distance) { stage.world.Touch(onList, onList + Vec2{0, distance}, 0.1f); };
    swipe(280);
    stage.world.Run(0.1f);
    EXPECT_FALSE(isPressed()) << "the list was scrolling";
    EXPECT_TRUE(isPressed());
    swipe(-100);
    stage.world.Run(1.5f);
    const float before = view->Vertical();
    stage.world.Step();
    // One more frame still moves the list, which proves that the next touch meets it in motion,
    // only too slow to matter.
    EXPECT_NE(view->Vertical(), before);
    EXPECT_TRUE(isPressed()) << "nearly at rest";
    // Drags the list by 300 pixels and then holds it for 0.1 seconds, so that it doesn't continue
    // when the finger leaves.
    Down(onList);
    for (int i = 1; i <= 10; i++)
        Move(onList + Vec2{0, 30.0f * static_cast<float>(i)});
    stage.world.Run(0.1f);
    Up();
    EXPECT_TRUE(isPressed()) << "the finger had stopped it";
    // Goes to the end that is further away, so the list is surely still moving after a third of
    // the time.
    Tweens::Scroll(view, view->Vertical() > 0.5f ? 0 : 1, 0.3f).RealTime();
    stage.world.Run(0.1f);
    EXPECT_FALSE(isPressed()) << "scrolled by a tween";
}
