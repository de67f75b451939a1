/*
 * Drives small interface widgets through their public calls and checks the sprite, colour or size
 * that the image beneath them ends up with. Most tests build a widget on the fixture's shared
 * image from JSON fields, link object references afterwards through the world, then call the
 * widget and read the image. Errors a test provokes are announced with Expect before the call that
 * raises them. The frame animation also depends on world time and on the time scale, which has to
 * be put back to 1.
 */
#include "platform/render/Sprite.h"
#include "platform/scene/Time.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/Text.h"
#include "tests/platform/TestContentReader.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/widgets/CButton.h"
#include "ui/widgets/CImageFramesAnimator.h"
#include "ui/widgets/CMultiImageBase.h"
#include "ui/widgets/CSwitchButtonImage.h"
#include "ui/widgets/CUiButtonInteractable.h"
#include "ui/widgets/CUiCheckbox.h"

class InterfaceWidgets : public testing::Test {
protected:
    InterfaceWidgets() {
        for (const char* name : {"one", "two", "three"})
            author.Read<Sprite>(name, R"({ "rect": [0, 0, 30, 40] })");
    }
    // Activated when its fields are set.
    template <class T> T& Add(std::string_view fields) {
        ground.GetObject().SetActive(false);
        T& widget = *ground.GetObject().Add<T>();
        std::string fault;
        auto node = ParseJson(fields, &fault);
        EXPECT_TRUE(node && author.Fill(TypeOf<T>(), &widget, *node)) << fault << author.Why();
        ground.GetObject().SetActive(true);
        return widget;
    }
    // An image without a sprite gives an empty string, so a comparison fails instead of
    // dereferencing null.
    std::string Shown() const { return ground.GetSprite() ? std::string(ground.GetSprite()->Name()) : ""; }

    TestCanvas stage;
    TestContentReader author;
    Image& ground = stage.Add<Image>({}, {200, 100});
};

TEST_F(InterfaceWidgets, ADisabledButtonTurnsGreyExceptForExcludedParts) {
    SceneObject& host = SceneObject::Create("Button", &stage.canvas->GetTransform());
    host.SetActive(false);
    host.Add<RectTransform>();
    auto* face = host.Add<Image>();
    face->SetColor({1, 0, 0, 1});
    Image& icon = *stage.Place("Icon", {}, {10, 10}, &host.GetTransform()).GetObject().Add<Image>();
    CButton& button = *host.Add<CButton>();
    stage.world.Set(button, {{"disabledColor", Color{0.5f, 0.5f, 0.5f, 1}}});
    const Field* ignored = TypeOf<CButton>().FindField("ignoreObjOnDisable");
    // Appends an empty slot to the list field through reflection, then points that slot at the
    // icon's object.
    ignored->type->element->refer(ignored->type->append(ignored->In(&button)), &icon.GetObject());
    host.SetActive(true);

    button.SetInteractable(false);
    EXPECT_EQ(face->GetColor(), button.DisabledColor());
    EXPECT_EQ(icon.GetColor(), Color::white);
    button.SetInteractable(true);
    EXPECT_EQ(face->GetColor(), (Color{1, 0, 0, 1}));
    // Calls the base class's version, which changes the flag and leaves the colours alone. The
    // button stays non-interactable for the pointer checks below, yet a press is still recorded.
    static_cast<Button&>(button).SetInteractable(false);
    EXPECT_EQ(face->GetColor(), (Color{1, 0, 0, 1})) << "only the flag should change";

    PointerEvent other;
    // A press with button 1 is ignored; the default event further down counts.
    other.button = 1;
    button.OnPointerDown(other);
    EXPECT_FALSE(button.IsPointerDown());
    PointerEvent first;
    button.OnPointerDown(first);
    EXPECT_TRUE(button.IsPointerDown());
}

TEST_F(InterfaceWidgets, ADarkenedButtonIsRestored) {
    auto& widget = Add<CUiButtonInteractable>("{}");
    ground.SetColor({0.8f, 0.4f, 0.2f, 1});
    for (int i = 0; i < 2; i++) {
        widget.SetInteractable(false);
        // Disabling halves red, green and blue and keeps alpha. The second pass must not halve
        // again to 0.2, so the colour to restore is taken once.
        EXPECT_EQ(ground.GetColor(), (Color{0.4f, 0.2f, 0.1f, 1}));
    }
    widget.SetInteractable(true);
    EXPECT_EQ(ground.GetColor(), (Color{0.8f, 0.4f, 0.2f, 1}));
}

TEST_F(InterfaceWidgets, ACheckboxReportsEachChange) {
    auto& box = Add<CUiCheckbox>(R"({ "selectedIcon": "one", "nonSelectedIcon": "two" })");
    stage.world.Set(box, {{"indicatorImage", &ground}});
    std::string heard;
    box.OnCheckboxToggled.Add(Bind(&box, [&](bool on) { heard += on ? "on " : "off "; }));
    box.SetState(true);
    // Setting the same state again is still reported, which is why "on" is heard twice.
    box.SetState(true);
    EXPECT_EQ(Shown(), "one");
    box.Toogle();
    EXPECT_EQ(heard, "on on off ");
    EXPECT_EQ(Shown(), "two");
}

TEST_F(InterfaceWidgets, AMultiImageShowsAndSizesItsSprites) {
    auto& image = Add<CMultiImageBase>(R"({ "sprites": ["one", "two"], "switchTints": true,
        "tints": [[1, 0, 0, 1], [0, 1, 0, 1]], "setNativeSize": true, "setNativeDimensions": "Height" })");
    image.SetImage(1);
    EXPECT_EQ(Shown(), "two");
    // With "Height" only the height follows the sprite's 30 by 40 rect; the width stays 200.
    EXPECT_EQ(ground.GetRectTransform().GetSize(), (Vec2{200, 40}));
    image.SetVisible(false);
    // The tint of image 0 has alpha 1, but a hidden image must stay at alpha 0 until it is shown
    // again.
    image.SetImage(0);
    EXPECT_EQ(ground.GetColor().a, 0);
    image.SetVisible(true);
    EXPECT_EQ(ground.GetColor(), (Color{1, 0, 0, 1}));
    stage.world.Expect("MultiImage has no image 2");
    image.SetImage(2);
    // An index past the end is reported and the current sprite stays.
    EXPECT_EQ(Shown(), "one");
}

TEST_F(InterfaceWidgets, ASelectorWrapsAround) {
    auto& selector = Add<CSwitchButtonImage>(R"({ "sprites": ["one", "two", "three"] })");
    stage.world.Set(selector, {{"currentImage", &ground}});
    // Starts at index 0, so stepping back wraps to the last of the three.
    selector.button_PreviousOption();
    EXPECT_EQ(Shown(), "three");
    selector.button_NextOption();
    EXPECT_EQ(Shown(), "one");
    // -2 wraps to -2 + 3 = 1, the second sprite.
    selector.UpdateComponent(-2);
    EXPECT_EQ(Shown(), "two");
    // An empty list has no length to wrap by, so a step reports an error instead.
    stage.world.Expect("A selector has no options");
    Add<CSwitchButtonImage>("{}").button_NextOption();
}

TEST_F(InterfaceWidgets, AFrameAnimationKeepsItsTimesAndRunsOnlyOnce) {
    auto& book = Add<CImageFramesAnimator>(R"({ "frames": ["one", "two", "three"], "frameDefaultTime": 0.1,
        "frameInfo": [{ "frameId": 1, "frameTime": 0.3 }] })");
    stage.world.Set(book, {{"image", &ground}});
    // The image is linked after activation, so a step is needed before the first frame shows.
    stage.world.Step(0.01f);
    EXPECT_EQ(Shown(), "one");
    auto after = [&](float seconds) {
        stage.world.Run(seconds);
        return Shown();
    };
    // Frame one lasts 0.1 s and frame two 0.3 s, so "two" shows from 0.1 to 0.4 s. The checks fall
    // at 0.16, 0.36 and 0.46 s.
    EXPECT_EQ(after(0.15f), "two");
    EXPECT_EQ(after(0.2f), "two");
    EXPECT_EQ(after(0.1f), "three");
    book.StopAnimate();
    book.StartAnimate();
    EXPECT_EQ(Shown(), "one");
    EXPECT_EQ(after(0.15f), "two");
    // At 0.35 s after the restart; a leftover routine would have moved the frames on early.
    EXPECT_EQ(after(0.2f), "two") << "only one routine should run";
    Time::SetScale(0);
    // Unlike the tweens, frames follow scaled time and stand still at zero.
    EXPECT_EQ(after(2), "two");
    Time::SetScale(1);
}
