/*
 * Draws a scene of buttons into an offscreen window, saves a screenshot and compares mean colours
 * of button parts with the wanted ones. The fixture's constructor does the drawing and reads the
 * image back; the test only samples it. The suite runs once for each of two screen sizes, and
 * since parts are given as fractions of a button, the same numbers serve both.
 */
#include "platform/device/Screen.h"
#include "platform/device/Window.h"
#include "platform/render/Render.h"
#include "platform/render/Texture.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/storage/Files.h"
#include "platform/ui/Button.h"
#include "platform/ui/RectTransform.h"
#include "tests/TestWorld.h"

// Renders the demonstration scene "buttons" offscreen.
class WidgetLooks : public testing::TestWithParam<Size> {
protected:
    WidgetLooks() {
        // Without a window no screenshot is taken and the picture stays null, so a test must check
        // it before calling Mean.
        hasPicture = Window::Open(WindowKind::Offscreen);
        Screen::SetSize(GetParam());
        Scenes::Load("buttons");
        world.Run(0.1f);
        std::string file = world.DataFolder() + "/buttons.png";
        if (hasPicture && Render::SaveScreenshot(file))
            picture.reset(Texture::FromFile(Files::Read(file).value_or(Bytes())));
    }
    ~WidgetLooks() override { Window::Close(); }

    // Mean colour of a part of the element; 0..1 from its lower left corner.
    Color Mean(const RectTransform& rect, const Rect& part) const {
        auto corners = rect.Corners();
        Color sum{0, 0, 0, 0};
        float width = corners[2].x - corners[0].x, height = corners[2].y - corners[0].y;
        // Samples the centres of a 20 x 20 grid: i = 45 is column 5 of row 2, at 27.5 % of the
        // part's width and 12.5 % of its height.
        for (int i = 0; i < 400; i++) {
            auto x = static_cast<int>(corners[0].x +
                                      width * (part.x + part.width * (static_cast<float>(i % 20) + 0.5f) / 20));
            auto y = static_cast<int>(corners[0].y +
                                      height * (part.y + part.height * (static_cast<float>(i / 20) + 0.5f) / 20));
            // Four bytes per pixel. y isn't flipped, so row 0 of the picture is the bottom of the
            // screen.
            const uint8_t* pixel = &picture->Pixels()[static_cast<size_t>(y * GetParam().width + x) * 4];
            sum = {sum.r + pixel[0] / 255.0f / 400, sum.g + pixel[1] / 255.0f / 400, sum.b + pixel[2] / 255.0f / 400,
                   1};
        }
        return sum;
    }
    static void ExpectNear(const Color& is, const Color& wanted, const char* where) {
        // The differences of the three channels are added; together they may reach about 15 of 255
        // steps. Alpha is ignored.
        EXPECT_TRUE(std::abs(is.r - wanted.r) + std::abs(is.g - wanted.g) + std::abs(is.b - wanted.b) < 0.06f)
            << where << " is " << is.r << " " << is.g << " " << is.b;
    }

    TestWorld world;
    bool hasPicture;
    std::unique_ptr<Texture> picture;
};
INSTANTIATE_TEST_SUITE_P(Screens, WidgetLooks, testing::Values(Size{1080, 1920}, Size{360, 640}));

TEST_P(WidgetLooks, ButtonsHaveTheirColours) {
    ASSERT_TRUE(picture);
    auto buttons = Find::All<Button>();
    ASSERT_GE(buttons.size(), 6u);
    auto rectOf = [&](size_t i) -> const RectTransform& { return *RectTransform::Of(&buttons[i]->GetTransform()); };
    // The face beside the words, the area with the words, and a thin strip near the lower edge.
    const Rect left{0.06f, 0.3f, 0.08f, 0.4f}, words{0.25f, 0.35f, 0.5f, 0.4f}, lip{0.2f, 0.045f, 0.6f, 0.04f};
    ExpectNear(Mean(rectOf(0), left), {0.949f, 0.698f, 0.227f, 1}, "the main button's face");
    ExpectNear(Mean(rectOf(2), left), {0.690f, 0.157f, 0.122f, 1}, "the danger button's face");
    ExpectNear(Mean(rectOf(0), lip), {0.659f, 0.4f, 0.059f, 1}, "the main button's lower edge");
    // The face alone has a red of 0.949, which dark letters must pull down.
    EXPECT_LT(Mean(rectOf(0), words).r, 0.85f) << "dark text";
    EXPECT_GT(Mean(rectOf(1), words).r, 0.35f) << "light text";
}
