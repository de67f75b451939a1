/*
 * Operates widgets as a player would, with simulated touches and typing, and checks their values,
 * events and looks. The fixture puts a widget onto an image in the middle of the canvas, since the
 * image is what receives the pointer. Input that is queued through SimulatedInput takes effect
 * with the next step of the world, so a step follows before results are checked.
 */
#include "platform/content/Content.h"
#include "platform/device/SimulatedInput.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "platform/ui/Toggle.h"
#include "platform/ui/UiMesh.h"
#include "tests/platform/ui/TestCanvas.h"

class Widgets : public testing::Test {
protected:
    template <class T> T& Add(TestWorld::Fields fields = {}, Vec2 size = {400, 120}) {
        // The widget shares the object of this image, whose rectangle therefore is the area that
        // can be touched.
        Image& ground = stage.Add<Image>({}, size);
        T& widget = *ground.GetObject().Add<T>();
        stage.world.Set(widget, fields);
        return widget;
    }
    // Half of the default screen of 1080 x 1920, where elements without an offset are placed.
    static constexpr Vec2 middle{540, 960};
    TestCanvas stage;
};

TEST_F(Widgets, SliderFollowsAFingerAndItsValue) {
    Slider& slider = Add<Slider>();
    RectTransform& handle = stage.Place("handle", {}, {80, 80}, &slider.GetTransform());
    stage.world.Set(slider, {{"max", 200.0f}, {"handle", &handle}});
    int changes = 0;
    slider.changed.Add(Bind(&slider, [&](float) { changes++; }));
    // Limited to the maximum of 200. Setting 200 afterwards changes nothing and must not be
    // reported, hence one change.
    slider.SetValue(500);
    slider.SetValue(200);
    EXPECT_EQ(changes, 1);
    // The slider is 400 wide, so its right end is 200 from the centre.
    EXPECT_FLOAT_EQ(handle.Position().x, 540 + 200);
    // The slider begins at x = 340: (440 - 340) / 400 * 200 = 50. The drag below ends at 640,
    // which gives 150, and its way upwards has no influence.
    stage.world.Touch({440, 960});
    EXPECT_FLOAT_EQ(slider.Value(), 50);
    stage.world.Touch({440, 960}, {640, 1200}, 0.1f);
    EXPECT_FLOAT_EQ(slider.Value(), 150);
}

TEST_F(Widgets, SliderCanBeHeldByItsWholeKnob) {
    SceneObject& object = *Instantiate(Content::Load<SceneObject>("ui/pieces/slider"), &stage.canvas->GetTransform());
    Slider& slider = *object.Get<Slider>();
    slider.SetValue(1);
    stage.world.Step();
    const Vec2 knob = MiddleOf(*object.GetTransform().Find("FillArea/Knob"));
    // The finger lands 35 units beside the knob's middle and must still take hold of it.
    stage.world.Touch(knob + Vec2{35, 0}, knob - Vec2{200, 0}, 0.1f);
    EXPECT_NEAR(slider.Value(), 0.57f, 0.02f);
}

TEST_F(Widgets, ImageCanKeepItsProportions) {
    Image& image = stage.Add<Image>({}, {400, 120});
    stage.world.Set(image, {{"sprite", Content::Load<Sprite>("icon:cog")}, {"keepsShape", true}});
    UiMesh mesh;
    image.Build(mesh);
    // The icon becomes a square with the smaller side of 400 x 120, so it reaches 60 units from
    // the centre in each direction.
    EXPECT_EQ(mesh.vertices[0].position, (Vec3{-60, -60, 0}));
    EXPECT_EQ(mesh.vertices[2].position, (Vec3{60, 60, 0}));
}

TEST_F(Widgets, ButtonClicksOnlyWhileItCanBePressed) {
    Button& button = Add<Button>();
    // A child of the button, to show that images below it take the pressed colour too.
    auto* sign = &stage.Add<Image>({}, {40, 40}, &button.GetTransform());
    int clicks = 0;
    button.clicked.Add(Bind(&button, [&] { clicks++; }));
    stage.world.Touch(middle);
    EXPECT_EQ(clicks, 1);
    button.SetInteractable(false);
    stage.world.Touch(middle);
    // Pressing by code has no effect either while the button can't be used.
    button.Press();
    button.SetInteractable(true);
    auto* group = stage.canvas->GetObject().Add<CanvasGroup>();
    group->SetInteractable(false);
    stage.world.Touch(middle);
    // The finger goes down while the group blocks the button and is lifted after it was released.
    // Only a press that began on a usable button may click.
    SimulatedInput::Down(0, middle);
    stage.world.Step();
    group->SetInteractable(true);
    SimulatedInput::Up(0);
    stage.world.Step();
    EXPECT_EQ(clicks, 1) << "a press that began too early";
    SimulatedInput::Down(0, middle);
    stage.world.Step();
    EXPECT_EQ(button.Get<Image>()->Tint(), button.PressedColor());
    EXPECT_EQ(sign->Tint(), button.PressedColor());
    // The sign is no longer a child when the press ends, so looking for children at that time
    // wouldn't restore its colour.
    sign->GetTransform().SetParent(&stage.canvas->GetTransform()); // moved away while the button is pressed
    button.GetObject().SetActive(false);
    EXPECT_EQ(button.Get<Image>()->Tint(), Color::white);
    EXPECT_EQ(sign->Tint(), Color::white);
}

TEST_F(Widgets, HiddenGroupReceivesPointersOnceItIsShown) {
    SceneObject& page = stage.Place("page", {}, {400, 400}).GetObject();
    page.SetActive(false);
    auto* group = page.Add<CanvasGroup>();
    stage.world.Set(*group, {{"alpha", 0.0f}, {"catchesPointer", false}});
    auto* button = stage.Add<Image>({}, {400, 120}, &page.GetTransform()).GetObject().Add<Button>();
    int clicks = 0;
    button->clicked.Add(Bind(button, [&] { clicks++; }));
    // The group was set up while the page was inactive, and its setting must hold from the moment
    // the page appears.
    page.SetActive(true);
    stage.world.Touch(middle);
    EXPECT_EQ(clicks, 0);
    group->SetCatchesPointer(true);
    stage.world.Touch(middle);
    EXPECT_EQ(clicks, 1);
}

TEST_F(Widgets, ToggleChangesWithEachClick) {
    SceneObject& mark = stage.Place("mark", {}, {50, 50}).GetObject();
    Toggle& toggle = Add<Toggle>({{"onMark", &mark}});
    // The mark follows the toggle's state as soon as it is assigned, without a click.
    EXPECT_FALSE(mark.IsActive());
    std::string states;
    toggle.changed.Add(Bind(&toggle, [&](bool on) { states += on ? "on " : "off "; }));
    stage.world.Touch(middle);
    EXPECT_TRUE(mark.IsActive());
    stage.world.Touch(middle);
    // Already off after the second touch, so no third event is reported.
    toggle.SetOn(false);
    EXPECT_EQ(states, "on off ");
}

TEST_F(Widgets, InputFieldFiltersItsText) {
    InputField& field = Add<InputField>({});
    // Returning 0 drops the letter. The position counts letters, not bytes: "Jiří" takes 6 bytes
    // in UTF-8, but "1" and "2" still come at positions 4 and 5.
    field.filter = [](const std::string&, int at, char32_t letter) -> char32_t {
        return letter == ' ' || at >= 6 ? 0 : at == 0 && letter == 'j' ? U'J' : letter;
    };
    std::string finished;
    field.finished.Add(Bind(&field, [&](std::string text) { finished = text; }));
    // Typed before the field was touched, so it must not appear in the text.
    SimulatedInput::Type("nobody listens");
    stage.world.Step();
    stage.world.Touch(middle);
    ASSERT_TRUE(field.IsWriting());
    SimulatedInput::Type("j iří 12345");
    stage.world.Step();
    EXPECT_EQ(field.GetText(), "Jiří12");
    // Two backspaces remove "12", and the line feed finishes the input.
    SimulatedInput::Type("\b\b\n");
    stage.world.Step();
    EXPECT_EQ(finished, "Jiří");
    EXPECT_FALSE(field.IsWriting());
    stage.world.Touch(middle);
    field.GetObject().SetActive(false);
    EXPECT_FALSE(field.IsWriting()) << "inactive";
}
