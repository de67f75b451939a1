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
std::string heard; // a word for each hook, in order

// Writes down what it hears, after its object's name.
class Ear : public Component {
    DESCRIBED(Ear)

protected:
    void Note(std::string_view what) { heard += std::string(Name()) + "." + std::string(what) + " "; }
};
class Presser : public Ear {
    DESCRIBED(Presser)

public:
    void OnPointerDown(PointerEvent&) override { Note("down"); }
    void OnPointerUp(PointerEvent&) override { Note("up"); }
    void OnClick(PointerEvent&) override { Note("click"); }
};
class Dragger : public Ear {
    DESCRIBED(Dragger)

public:
    void OnPotentialDrag(PointerEvent&) override { Note("maybe"); }
    void OnBeginDrag(PointerEvent&) override { Note("begin"); }
    void OnDrag(PointerEvent&) override {
        if (!heard.ends_with("drag "))
            Note("drag");
    }
    void OnEndDrag(PointerEvent&) override { Note("end"); }
};
class HoleFilter : public Component, public RayFilter {
    DESCRIBED(HoleFilter)

public:
    bool TakesPointer(Vec2 point) override { return point.x < 500; }
};

DESCRIBE(Ear, Component)
END
DESCRIBE(Presser, Ear)
END
DESCRIBE(Dragger, Ear)
END
DESCRIBE(HoleFilter, Component)
END
} // namespace

// A list that can be dragged, 600 x 600 in the middle of the screen; in it a button, 200 x 200.
class Gestures : public testing::Test {
protected:
    Gestures() {
        heard.clear();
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

    static constexpr Vec2 middle{540, 960}, onList{300, 960}, outside{100, 100};
    TestCanvas stage;
    SceneObject* list;
    SceneObject* button;
};

TEST_F(Gestures, TellTheirTakers) {
    struct Gesture {
        const char* name;
        std::function<void()> make;
        const char* hears;
    };
    const Gesture gestures[] = {
        {"tap",
         [&] {
             Down(middle);
             Up();
         },
         "button.down list.maybe button.up button.click "},
        {"tap that trembles less than the threshold",
         [&] {
             Down(middle);
             Move(middle + Vec2{5, 0});
             Up();
         },
         "button.down list.maybe button.up button.click "},
        {"tap at its edge that slips off a little",
         [&] {
             Down(middle + Vec2{97, 0});
             Move(middle + Vec2{104, 0});
             Up();
         },
         "button.down list.maybe button.up button.click "},
        {"drag of the list that begins on its button",
         [&] {
             Down(middle);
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
        {"finger that the phone takes away",
         [&] {
             Down(middle);
             SimulatedInput::Cancel(0);
             stage.world.Step();
         },
         "button.down list.maybe button.up "},
        {"drag that the phone takes away",
         [&] {
             Down(onList);
             Move(onList + Vec2{0, 30});
             SimulatedInput::Cancel(0);
             stage.world.Step();
         },
         "list.maybe list.begin list.drag list.end "},
        {"lost focus",
         [&] {
             Down(middle);
             App::SetFocus(false);
             Up();
             App::SetFocus(true);
         },
         "button.down list.maybe button.up "},
        {"button that hides under the finger",
         [&] {
             Down(middle);
             button->SetActive(false);
             stage.world.Step();
             Up();
             button->SetActive(true);
         },
         "button.down list.maybe button.up "},
        {"button that is switched off under the finger",
         [&] {
             Down(middle);
             button->Get<Presser>()->SetEnabled(false);
             stage.world.Step();
             Up();
             button->Get<Presser>()->SetEnabled(true);
         },
         "button.down list.maybe button.up "},
        {"canvas that hides under the drag",
         [&] {
             Down(onList);
             Move(onList + Vec2{0, 30});
             stage.canvas->SetEnabled(false);
             stage.world.Step();
             Up();
             stage.canvas->SetEnabled(true);
         },
         "list.maybe list.begin list.drag list.end "},
        {"two fingers, of which the second leaves first",
         [&] {
             Down(middle);
             Down(onList, 1);
             Up(1);
             Up();
         },
         "button.down list.maybe list.maybe button.up button.click "},
        {"press that slips off",
         [&] {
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
        heard.clear();
        gesture.make();
        EXPECT_EQ(heard, gesture.hears) << gesture.name;
        stage.world.Step();
    }
}

TEST_F(Gestures, TellAButtonThatIsDestroyedUnderThem) {
    Down(middle);
    Destroy(button);
    stage.world.Step();
    Up();
    EXPECT_EQ(heard, "button.down list.maybe button.up ");
}

// Twice on a thing in the backpack, and the sheet that came in between forged it.
TEST_F(Gestures, ARowOfTapsPressesNothingThatHasComeInBetween) {
    auto tap = [this] {
        Down(middle);
        Up();
    };
    auto tapOn = [&](int times) {
        heard.clear();
        for (; times > 0; times--) {
            stage.world.Run(0.2f);
            tap();
        }
    };
    auto cover = [this] {
        SceneObject& sheet = stage.Add<Image>({}, {400, 400}).GetObject();
        sheet.SetName("sheet");
        sheet.Add<Presser>();
    };
    tap();
    cover();
    tapOn(3);
    EXPECT_EQ(heard, "sheet.down sheet.up sheet.down sheet.up sheet.down sheet.up ");
    stage.world.Run(0.3f); // a pause
    tapOn(2);
    EXPECT_EQ(heard, "sheet.down sheet.up sheet.click sheet.down sheet.up sheet.click ");
    cover();
    tapOn(4);
    EXPECT_EQ(heard.find("click"), std::string::npos);
    tapOn(1); // by now he has seen it
    EXPECT_EQ(heard, "sheet.down sheet.up sheet.click ");
}

TEST_F(Gestures, AQuickTapOnANeighbourPressesIt) {
    SceneObject& neighbour = stage.Add<Image>({200, 0}, {200, 200}, &list->GetTransform()).GetObject();
    neighbour.SetName("neighbour");
    neighbour.Add<Presser>();
    stage.world.Step();
    for (float fromBorder : {-3.0f, 3.0f}) {
        Down(middle + Vec2{100 + fromBorder, 0});
        Up();
    }
    EXPECT_TRUE(heard.ends_with("neighbour.click ")) << heard;
}

TEST_F(Gestures, PassWhatDoesNotTakeThem) {
    struct Obstacle {
        const char* name;
        std::function<void(SceneObject&)> make;
        bool reachesButton;
    };
    const Obstacle obstacles[] = {
        {"picture in front", [](SceneObject&) {}, false},
        {"picture that catches nothing", [](SceneObject& o) { o.Get<Image>()->SetCatchesPointer(false); }, true},
        {"group that lets through", [](SceneObject& o) { o.Add<CanvasGroup>()->SetCatchesPointer(false); }, true},
        {"group that is only invisible", [](SceneObject& o) { o.Add<CanvasGroup>()->SetAlpha(0); }, false},
        {"filter with a hole here", [](SceneObject& o) { o.Add<HoleFilter>(); }, true},
        {"picture behind", [](SceneObject& o) { o.GetTransform().SetFirst(); }, true},
    };
    for (const Obstacle& obstacle : obstacles) {
        heard.clear();
        SceneObject& picture = stage.Add<Image>({}, {400, 400}).GetObject();
        obstacle.make(picture);
        stage.world.Touch(middle);
        EXPECT_EQ(heard.find("button.click") != std::string::npos, obstacle.reachesButton) << obstacle.name;
        Destroy(&picture);
        stage.world.Step();
    }
}

TEST_F(Gestures, StayInsideAMask) {
    list->Add<RectMask>();
    RectTransform::Of(&button->GetTransform())->SetPlace({0, 300}); // half of it stands above the list
    stage.world.Touch({540, 960 + 350});
    EXPECT_EQ(heard, "");
    stage.world.Touch({540, 960 + 250});
    EXPECT_EQ(heard, "button.down list.maybe button.up button.click ");
}

TEST_F(Gestures, FindTheFrontmostCanvasFirst) {
    SceneObject& layer = stage.Place("layer", {}, {400, 400}).GetObject();
    auto* canvas = layer.Add<Canvas>();
    layer.Add<PointerRaycaster>();
    SceneObject& front = stage.Add<Image>({}, {400, 400}, &layer.GetTransform()).GetObject();
    front.SetName("front");
    front.Add<Presser>();
    layer.GetTransform().SetFirst();
    canvas->SetOwnOrder(true);
    canvas->SetOrder(5);
    stage.world.Touch(middle);
    EXPECT_EQ(heard, "front.down front.up front.click ");
    heard.clear();
    canvas->SetOrder(-5);
    stage.world.Run(0.4f);
    stage.world.Touch(middle);
    EXPECT_EQ(heard, "button.down list.maybe button.up button.click ");
}

// A long list of which 600 are seen.
TEST_F(Gestures, ScrollAListThatSpringsAndGlides) {
    auto* view = list->Add<ScrollView>();
    list->Get<Dragger>()->SetEnabled(false);
    RectTransform& content = stage.Place("content", {0, -700}, {600, 2000}, &list->GetTransform());
    view->SetContent(&content);
    EXPECT_FLOAT_EQ(view->Vertical(), 1);

    stage.world.Touch(onList, onList + Vec2{0, 280}, 0.2f);
    float released = view->Vertical();
    EXPECT_NEAR(released, 1 - 280 / 1400.0f, 0.03f);
    stage.world.Run(2);
    EXPECT_LT(view->Vertical(), released - 0.02f) << "it glides on after a swing";

    Down({300, 1200});
    Move({300, 700});
    Move({300, 100});
    EXPECT_GT(view->Vertical(), 1) << "it follows beyond its end";
    Up();
    stage.world.Run(2);
    EXPECT_FLOAT_EQ(view->Vertical(), 1);
}

TEST_F(Gestures, TheMousesWheelMovesTheListUnderItAndPressesNothing) {
    auto* view = list->Add<ScrollView>();
    RectTransform& content = stage.Place("content", {0, -700}, {600, 2000}, &list->GetTransform());
    view->SetContent(&content);
    RectTransform& window = stage.Place("window", {0, 700}, {600, 600}, &content);
    stage.Add<Image>({}, {600, 600}, &window).GetObject().Add<Presser>();
    auto* inner = window.GetObject().Add<ScrollView>();
    RectTransform& more = stage.Place("more", {0, -50}, {600, 700}, &window);
    inner->SetContent(&more);
    auto turn = [&](float notches) {
        SimulatedInput::TurnWheel(onList, notches);
        stage.world.Run(0.5f);
    };
    heard.clear();
    turn(-1);
    EXPECT_EQ(view->Vertical(), 1) << "it is at its end";
    turn(1);
    EXPECT_EQ(inner->Vertical(), 0);
    EXPECT_EQ(view->Vertical(), 1) << "the inner one goes first";
    turn(1);
    const float moved = view->Vertical();
    EXPECT_LT(moved, 1);
    Down(onList);
    turn(1);
    EXPECT_EQ(view->Vertical(), moved) << "a finger holds it";
    Up();
    EXPECT_EQ(heard.find("window"), heard.npos);
    SimulatedInput::TurnWheel({1, 1}, 1);
    stage.world.Run(0.5f);
    EXPECT_EQ(view->Vertical(), moved) << "the mouse is elsewhere";
}

TEST_F(Gestures, ATouchThatStopsARollingListPressesNothingInIt) {
    auto* view = list->Add<ScrollView>();
    list->Get<Dragger>()->SetEnabled(false);
    RectTransform& content = stage.Place("content", {0, -700}, {600, 2000}, &list->GetTransform());
    view->SetContent(&content);
    SceneObject& row = stage.Add<Image>({}, {600, 2000}, &content).GetObject();
    row.SetName("row");
    row.Add<Presser>();
    auto isPressed = [&] {
        heard.clear();
        stage.world.Touch(onList);
        return heard.find("row.click") != heard.npos;
    };
    auto swing = [&](float way) { stage.world.Touch(onList, onList + Vec2{0, way}, 0.1f); };
    swing(280);
    stage.world.Run(0.1f);
    EXPECT_FALSE(isPressed()) << "it rolled";
    EXPECT_TRUE(isPressed());
    swing(-100);
    stage.world.Run(1.5f);
    const float before = view->Vertical();
    stage.world.Step();
    EXPECT_NE(view->Vertical(), before);
    EXPECT_TRUE(isPressed()) << "it hardly moves any more";
    Tweens::Scroll(view, view->Vertical() > 0.5f ? 0 : 1, 0.3f).RealTime();
    stage.world.Run(0.1f);
    EXPECT_FALSE(isPressed()) << "the page itself rolls it";
}
