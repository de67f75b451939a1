/*
 * Renders small worlds into an offscreen window and checks pixels, draw calls and meshes.
 * DrawnWorld sets up the window and a camera; its Draw advances the world by one step and copies
 * the screen into a texture, which At then reads by pixel or by projected world position. The
 * interface callback is global, so DrawnWorld swaps it out at the start and puts it back at the
 * end. Tests about redrawing compare FrameRenderer::Calls around a step, or whole screens byte for
 * byte. The tests of merged meshes and particles use a plain TestWorld and open no window.
 */
#include "platform/render/FrameRenderer.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/device/Device.h"
#include "platform/device/Window.h"
#include "platform/maths/Random.h"
#include "platform/render/Camera.h"
#include "platform/render/Figure.h"
#include "platform/render/Light.h"
#include "platform/render/Material.h"
#include "platform/render/Particles.h"
#include "platform/render/Render.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Scenery.h"
#include "platform/render/figures/FigurePicture.h"
#include "platform/render/figures/Recipes.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"

namespace {

// A small world that is really rendered.
class DrawnWorld : public TestWorld {
public:
    DrawnWorld() {
        // Set before the window opens. At and several tests rely on exactly 270 by 480 pixels.
        Device::Profile().screen = {270, 480};
        hasWindow = Window::Open(WindowKind::Offscreen);
        EXPECT_TRUE(hasWindow);
        // Same position as in battles.
        camera = &Spawn<Camera>({{"near", 5.0f}, {"background", Color{0.08f, 0.1f, 0.11f, 1}}});
        // Looking down at 60 degrees from a height of 79, the view axis meets the floor 79 / tan
        // 60° = 45.6 further on, so the middle of the picture shows about z = 20.
        camera->GetTransform().SetPosition({0, 79, 20 - 45.5f});
        camera->GetTransform().SetEuler({60, 0, 0});
    }
    ~DrawnWorld() {
        // Interfaces set by the tests refer to their local variables, which are gone by now, so
        // the callback has to be replaced before anything can paint again.
        Render::SetInterface(interface);
        Window::Close();
    }

    // Has to be called before At, because frame is empty until then. Each call replaces the former
    // picture, so colours needed for a later comparison must be read beforehand.
    void Draw() {
        Step();
        frame.reset(FrameRenderer::Screen()->ToTexture());
    }
    Color At(Vec2 pixel) const {
        // Positions outside the picture read the nearest edge pixel: (-3, 500) becomes (0, 479).
        int x = std::clamp(static_cast<int>(pixel.x), 0, 269), y = std::clamp(static_cast<int>(pixel.y), 0, 479);
        // Four bytes per pixel in rows of 270, so pixel (10, 2) starts at byte (2 * 270 + 10) * 4
        // = 2200.
        const uint8_t* p = &frame->Pixels()[static_cast<size_t>((y * 270 + x) * 4)];
        return {p[0] / 255.0f, p[1] / 255.0f, p[2] / 255.0f, p[3] / 255.0f};
    }
    Color At(Vec3 position) const {
        // The depth is dropped: this returns whatever was drawn at that pixel, even if something
        // else covers the position.
        Vec3 seen = camera->ToScreen(position);
        return At(Vec2{seen.x, seen.y});
    }

    Camera* camera;
    bool hasWindow;
    // SetInterface returns the callback it replaces. This initialiser runs before the
    // constructor's body, so the former one is stored before the window opens.
    std::function<void(Painter&)> interface = Render::SetInterface({}); // without canvases
    std::unique_ptr<Texture> frame;
};

// The plain mean of the channels, without weights for the eye: pure blue gives 0.33, just like
// pure green.
float Brightness(const Color& c) { return (c.r + c.g + c.b) / 3; }

// True if any pixel near this position has about this colour.
bool Shows(const DrawnWorld& world, Vec3 position, const Color& color, float within = 0.16f, int radius = 16) {
    // The position is projected once, then a square around it is searched. With a radius of 16
    // that is 33 * 33 = 1089 pixels, enough to find a thin outline without knowing its exact
    // place.
    Vec3 seen = world.camera->ToScreen(position);
    for (int y = -radius; y <= radius; y++)
        for (int x = -radius; x <= radius; x++) {
            Color c = world.At(Vec2{seen.x + static_cast<float>(x), seen.y + static_cast<float>(y)});
            // The differences of the three channels are added, so 0.16 allows for instance about
            // 0.05 in each. Alpha is ignored.
            if (std::abs(c.r - color.r) + std::abs(c.g - color.g) + std::abs(c.b - color.b) < within)
                return true;
        }
    return false;
}

class CThrowingReceiver : public Component {
    DESCRIBED(CThrowingReceiver)
protected:
    // Throws in the middle of rendering a frame, after the camera's view and before the interface.
    void OnCameraImage(RenderTexture*, RenderTexture*) override { throw std::runtime_error("the lens is broken"); }
};
DESCRIBE(CThrowingReceiver, Component)
END

class CGreenReceiver : public Component {
    DESCRIBED(CGreenReceiver)
protected:
    // Ignores the camera's image and fills the target with opaque green, so a test can tell at
    // once where the view behind the interface is visible.
    void OnCameraImage(RenderTexture*, RenderTexture* into) override { Render::SetTarget(into, Color{0, 1, 0, 1}); }
};
DESCRIBE(CGreenReceiver, Component)
END

constexpr Color night{0.082f, 0.086f, 0.11f, 1}, ember{1, 0.353f, 0.212f, 1}, water{0.388f, 0.745f, 0.863f, 1};

} // namespace

TEST(FrameRenderer, DrawsALitRoomAndOutlinesItsFigures) {
    DrawnWorld world;
    auto& room = world.Spawn<Scenery>({{"look", "Churchyard"}, {"isOpen", true}});
    auto& dead = world.Spawn<Figure>({{"recipe", "ZombieNormal"}});
    dead.GetTransform().SetPosition({0, 0, 12});
    world.Draw();

    // The open door is brightest, a wall near a lamp is warmer than a dark one, and the floor is dark.
    EXPECT_GT(Brightness(world.At({0, 1.5f, 40.4f})), 0.8f);
    Color lit = world.At({-11.6f, 1.4f, 12.6f}), dark = world.At({-11.6f, 1.4f, 1.8f});
    // Red minus blue serves as warmth. A lit wall with 0.4 and 0.2 has 0.2, a grey one has 0, and
    // 0.2 > 0 + 0.05 passes.
    EXPECT_GT(lit.r - lit.b, dark.r - dark.b + 0.05f);
    EXPECT_LT(Brightness(world.At({4.5f, 0, 19.5f})), 0.5f);
    EXPECT_LT(Brightness(world.At({16, 0, 20})), 0.15f);

    EXPECT_TRUE(Shows(world, {0, 2, 12}, night)); // outline
    // Without this check, finding the colour after SetOutline would prove nothing, as it might
    // have been there before.
    EXPECT_FALSE(Shows(world, {0, 2, 12}, water));
    dead.SetOutline(water);
    world.Draw();
    EXPECT_TRUE(Shows(world, {0, 2, 12}, water));
    // The chosen outline is taken away first, so that the warning colour isn't looked for on a
    // figure with an outline of its own.
    dead.SetOutline(Color::clear);
    dead.Pose("windup"); // attack warning
    world.Draw();
    EXPECT_TRUE(Shows(world, {0, 3.4f, 12.4f}, ember));
    dead.OwnMaterial()->SetKeyword("_ABILITYEFFECT_ON", true); // also while burning
    world.Draw();
    EXPECT_TRUE(Shows(world, {0, 3.4f, 12.4f}, ember));
    dead.Pose("idle");
    dead.OwnMaterial()->SetKeyword("_DISSOLVE_ON", true); // dissolves completely
    // The dissolving is timed from this moment, and the half second that runs below has to be
    // enough to finish it.
    dead.OwnMaterial()->Set(Hash("_DissolveStartTime"), Time::SinceLevelLoad());
    // The screens are compared byte by byte, so a shadow on the floor would count as a remainder
    // of the figure.
    dead.SetCastsShadows(false);
    world.Run(0.5f);
    Time::SetScale(0); // or the grass would move
    world.Draw();
    const std::vector<uint8_t> dust = FrameRenderer::Screen()->Read();
    dead.GetObject().SetActive(false);
    world.Draw();
    // Switching off the dissolved figure must not change a single byte, which proves that nothing
    // of it was still drawn.
    EXPECT_EQ(FrameRenderer::Screen()->Read(), dust);

    // Copied now, because the next Draw replaces the picture with that of the closed room.
    Color open = world.At({0, 0.2f, 36});
    world.Set(room, {{"isOpen", false}});
    world.Draw();
    EXPECT_LT(Brightness(world.At({0, 0.2f, 36})), Brightness(open)); // the light from the door has disappeared
}

TEST(FrameRenderer, DrawsTheFirstFrameCompletelyWithRealShadows) {
    DrawnWorld world;
    world.Spawn<Scenery>({{"look", "Churchyard"}, {"isOpen", true}});
    int usual = Render::Quality();
    // The quality is a global setting. It's put back right after the only Draw and before the
    // check, so other tests keep their usual one.
    Render::SetQuality(4);
    world.Draw();
    Render::SetQuality(usual);
    EXPECT_GT(Brightness(world.At({0, 1.5f, 40.4f})), 0.8f);
}

TEST(FrameRenderer, LightsTheGroundBeyondTheShadowMap) {
    DrawnWorld world;
    world.Spawn<Scenery>({{"look", "Churchyard"}, {"depth", 20.0f}});
    const int usual = Render::Quality();
    Render::SetQuality(4);
    world.Draw();
    Render::SetQuality(usual);
    // Points at the sides must be as bright as the one in the middle at the same depth; a visible
    // border of the shadow map would make them differ.
    for (float x : {-12.0f, 12.0f})
        EXPECT_NEAR(Brightness(world.At({x, 0, 32})), Brightness(world.At({0, 0, 32})), 0.01f) << x;
}

TEST(FrameRenderer, DarkensTheFloorAroundStandingObjectsButNotUnderCarriedOnes) {
    DrawnWorld world;
    world.Spawn<Scenery>({{"look", "Churchyard"}, {"isOpen", true}});
    auto& carrier = world.Spawn<Figure>({{"recipe", "ZombieNormal"}});
    carrier.GetTransform().SetPosition({-6, 0, 20});
    auto& barrel = world.Spawn<Figure>({{"recipe", "Barrel"}, {"look", "Churchyard"}});
    // The barrel hangs 3 above the floor but has no parent yet, so it still counts as standing.
    barrel.GetTransform().SetPosition({0, 3, 20});
    // Draws anew and measures the floor just to the right of the barrel. The three calls differ
    // only in the barrel's state.
    auto beside = [&] {
        world.Draw();
        return Brightness(world.At({0.9f, 0, 20}));
    };
    const float lifted = beside();
    // Keep::World leaves the barrel where it is, so just its parent changes between the two
    // measurements.
    barrel.GetTransform().SetParent(carrier.Joint("HandR"), Keep::World);
    const float carried = beside();
    barrel.GetObject().SetActive(false);
    const float empty = beside();
    // Standing must darken the floor by more than a tenth: if the empty floor has 0.20, this has
    // to be below 0.18. Carried, it may differ by 0.005 at most.
    EXPECT_LT(lifted, empty * 0.9f);
    EXPECT_NEAR(carried, empty, 0.005f);
}

TEST(FrameRenderer, ContinuesAfterAnImageReceiverThrows) {
    DrawnWorld world;
    world.camera->GetObject().Add<CThrowingReceiver>();
    bool isPainted = false;
    Render::SetInterface([&](Painter&) { isPainted = true; });
    // Announced before Draw, since the exception is reported while the frame is drawn. The
    // interface must still be painted in that same frame.
    world.Expect("the lens is broken");
    world.Draw();
    EXPECT_TRUE(isPainted);
}

TEST(FrameRenderer, DrawsACamerasLayersIntoItsTarget) {
    DrawnWorld world;
    auto& thing = world.Spawn<Figure>({{"recipe", "MedicalKit"}});
    thing.GetTransform().SetPosition({0, 0, 20});
    thing.GetObject().SetLayer(5);
    RenderTexture* target = RenderTexture::Take(135, 240, 24);
    // From here on ToScreen answers in pixels of the target instead of the screen: the middle is
    // at 135 / 2 = 67.5.
    world.camera->SetTarget(target);
    Vec3 middle = world.camera->ToScreen({0, 1, 20});
    EXPECT_NEAR(middle.x, 67.5f, 0.5f);
    // A negative z marks positions behind the camera, whose x and y mean nothing on the screen.
    EXPECT_LT(world.camera->ToScreen({0, 200, -80}).z, 0); // behind the camera
    auto brightest = [&] {
        world.Step();
        std::vector<uint8_t> pixels = target->Read();
        return *std::max_element(pixels.begin(), pixels.end() - 1);
    };
    // Steps the world through brightest, whose result isn't needed, and then looks at the red byte
    // of column 67 in the row of the thing.
    auto shown = [&] {
        brightest();
        std::vector<uint8_t> pixels = target->Read();
        return pixels[static_cast<size_t>((static_cast<int>(middle.y) * 135 + 67) * 4)] > 80;
    };
    EXPECT_TRUE(shown());
    world.camera->SetSees(~LayerMask::Of(5));
    EXPECT_FALSE(shown());
    // The camera has to let go of the target before it's released, or it would go on drawing into
    // it.
    world.camera->SetTarget(nullptr);
    target->Release();
}

TEST(FrameRenderer, SkipsUnchangedCameraImages) {
    DrawnWorld world;
    auto& thing = world.Spawn<Figure>({{"recipe", "MedicalKit"}});
    thing.GetTransform().SetPosition({0, 0, 20});
    RenderTexture* target = RenderTexture::Take(135, 240, 24);
    world.camera->SetTarget(target);
    // DrawChanges tells whether the camera had to draw. An unchanged scene must return false and
    // also leave the number of draw calls as it was.
    auto draws = [&] { return world.camera->DrawChanges(); };
    EXPECT_TRUE(draws());
    const int calls = FrameRenderer::Calls();
    EXPECT_FALSE(draws());
    EXPECT_EQ(FrameRenderer::Calls(), calls);
    // Even one degree must be noticed, and the call after that must be quiet again.
    thing.GetTransform().SetEuler({0, 1, 0});
    EXPECT_TRUE(draws());
    EXPECT_FALSE(draws());
    world.Spawn<Light>().GetTransform().SetPosition({1, 1, 20});
    EXPECT_TRUE(draws());
    world.camera->SetTarget(target); // its content may have changed
    EXPECT_TRUE(draws());
    world.camera->SetTarget(nullptr);
    target->Release();
}

void PaintRect(Painter& painter, Rect r, Color32 color, Texture* texture = nullptr) {
    // The corners run from the lower left by way of the upper left to the lower right, and the two
    // triangles share the diagonal from 0 to 2. The texture is stretched over the whole rectangle,
    // whatever its size.
    PaintVertex corners[] = {{{r.x, r.y}, {0, 0}, color, {}},
                             {{r.x, r.Top()}, {0, 1}, color, {}},
                             {{r.Right(), r.Top()}, {1, 1}, color, {}},
                             {{r.Right(), r.y}, {1, 0}, color, {}}};
    const uint32_t indices[] = {0, 1, 2, 0, 2, 3};
    PaintStyle style;
    style.texture = texture;
    painter.Paint(style, corners, indices);
}

// Textures, clips and masks, in the order of the calls.
TEST(FrameRenderer, PaintsCanvases) {
    DrawnWorld world;
    // Four red pixels with an alpha of 128. Over the blue background they give 128 / 255 = 0.5 red
    // and 0.5 blue.
    const uint8_t half[] = {255, 0, 0, 128, 255, 0, 0, 128, 255, 0, 0, 128, 255, 0, 0, 128};
    std::unique_ptr<Texture> glass(Texture::FromPixels(2, 2, half)), stripes(Texture::White(3, 3));
    // Without smoothing, each of the 3 * 3 pixels becomes a sharp block of 10 * 10 on the screen,
    // so the checks can aim at the middle of a block.
    stripes->isSmooth = stripes->hasMipmaps = false;
    const uint8_t column[] = {0, 128, 255};
    // One byte per pixel, used as alpha: the middle column is transparent at the bottom, half
    // opaque in the middle and opaque at the top. The left column stays transparent.
    stripes->SetPixels(1, 0, 1, 3, column);
    int hidden = 0; // number of masks below an opaque background
    Render::SetInterface([&](Painter& painter) {
        for (int i = 0; i < hidden; i++) {
            painter.BeginMask(true);
            PaintRect(painter, {20, 20, 200, 200}, Color::white);
            painter.EndMask();
            painter.PopMask();
        }
        // Taking and binding another target changes the current framebuffer; everything painted
        // afterwards must still reach the screen.
        RenderTexture* another = RenderTexture::Take(135, 240, 24); // created while painting
        another->DrawFramebuffer();
        another->Release();
        PaintRect(painter, {0, 0, 270, 480}, Color{0, 0, 1, 1});
        PaintRect(painter, {0, 0, 50, 50}, Color::white, glass.get());
        // The green covers the whole screen but may only appear from 100 to 120 in both
        // directions.
        painter.PushClip({100, 100, 20, 20});
        PaintRect(painter, {0, 0, 270, 480}, Color{0, 1, 0, 1});
        painter.PopClip();
        // With false the shape itself stays invisible and only limits what follows. The shape
        // spans 200 to 230 and the yellow 190 to 220, so yellow appears from 200 to 220.
        painter.BeginMask(false);
        PaintRect(painter, {200, 200, 30, 30}, Color::white);
        painter.EndMask();
        PaintRect(painter, {190, 190, 30, 30}, Color{1, 1, 0, 1});
        painter.PopMask();
        painter.BeginMask(false);
        // An almost transparent shape must still mask completely: the red inside it is expected at
        // full strength.
        PaintRect(painter, {150, 300, 20, 20}, Color{1, 1, 1, 0.1f}); // in a menu that fades
        painter.EndMask();
        PaintRect(painter, {0, 0, 270, 480}, Color{1, 0, 0, 1});
        painter.PopMask();
        PaintRect(painter, {0, 400, 30, 30}, Color{0, 1, 0, 1}, stripes.get());
        // Painted last, after all clips and masks have been popped, to show that none of them
        // remains in force.
        PaintRect(painter, {250, 450, 10, 10}, Color{1, 1, 1, 1});
    });
    world.Draw();
    // The tolerance covers rounding to bytes: 128 / 255 is 0.502 rather than 0.5.
    auto is = [&](Vec2 at, const Color& color) {
        Color c = world.At(at);
        return std::abs(c.r - color.r) + std::abs(c.g - color.g) + std::abs(c.b - color.b) < 0.03f;
    };
    EXPECT_TRUE(is({60, 60}, {0, 0, 1, 1}));
    EXPECT_TRUE(is({25, 25}, {0.5f, 0, 0.5f, 1}));
    EXPECT_TRUE(is({110, 110}, {0, 1, 0, 1}));
    EXPECT_TRUE(is({95, 110}, {0, 0, 1, 1}));
    EXPECT_TRUE(is({210, 210}, {1, 1, 0, 1}));
    EXPECT_TRUE(is({195, 195}, {0, 0, 1, 1})); // outside the mask
    EXPECT_TRUE(is({225, 225}, {0, 0, 1, 1})); // inside the mask, but nothing is painted here
    EXPECT_TRUE(is({160, 310}, {1, 0, 0, 1}));
    EXPECT_TRUE(is({140, 310}, {0, 0, 1, 1}));
    EXPECT_TRUE(is({15, 405}, {0, 0, 1, 1})); // middle column, bottom row
    EXPECT_TRUE(is({15, 415}, {0, 0.5f, 0.5f, 1}));
    EXPECT_TRUE(is({15, 425}, {0, 1, 0, 1}));
    EXPECT_TRUE(is({5, 425}, {0, 0, 1, 1}));
    EXPECT_TRUE(is({255, 455}, {1, 1, 1, 1}));

    // Counts the draw calls of a frame with this number of masks below the background. Since the
    // background is opaque and fills the screen, five must cost no more than none.
    auto calls = [&](int below) {
        hidden = below;
        const int before = FrameRenderer::Calls();
        world.Draw();
        return FrameRenderer::Calls() - before;
    };
    EXPECT_EQ(calls(5), calls(0));
}

// Random changes to coloured rectangles, inside a mask and a clip.
TEST(FrameRenderer, RedrawsOnlyChangedPartsOfTheInterface) {
    DrawnWorld world;
    // A camera that sees no layers leaves the screen alone, and only then can the interface be
    // redrawn in parts.
    world.camera->SetSees({});
    std::unique_ptr<Texture> spot(Texture::White(4, 4));
    struct Box {
        Rect rect;
        Color color;
    };
    std::vector<Box> boxes;
    // Positions and sizes may reach beyond the screen and the clip, and the odd height puts edges
    // between pixels, where a wrongly rounded region would show.
    auto random = [] {
        return Box{{Random::Range(-20.0f, 250.0f), Random::Range(-20.0f, 460.0f), Random::Range(1.0f, 90.0f), 30.5f},
                   {Random::Range(0.0f, 1.0f), 0.5f, 0, Random::Range(0.0f, 1.0f)}};
    };
    for (int i = 0; i < 12; i++)
        boxes.push_back(random());
    bool isShapeShown = true;
    Render::SetInterface([&](Painter& painter) {
        PaintRect(painter, {0, 0, 270, 480}, Color{0, 0, 1, 1});
        painter.BeginMask(isShapeShown);
        // The first box is also the shape of the mask, so a change to it affects the red layer as
        // well as the box itself.
        PaintRect(painter, boxes.front().rect, Color::white);
        painter.EndMask();
        PaintRect(painter, {0, 0, 270, 480}, Color{1, 0, 0, 0.5f}, spot.get());
        painter.PopMask();
        painter.PushClip({30.5f, 60.5f, 200.2f, 300.2f});
        for (const Box& box : boxes) // large ones of another texture than the last one get their own draw call
            PaintRect(painter, box.rect, box.color, box.color.r < 0.5f ? spot.get() : nullptr);
        painter.PopClip();
    });
    // Advances one step without copying the screen, and returns the number of draw calls it took.
    auto draw = [&] {
        const int before = FrameRenderer::Calls();
        world.Step();
        return FrameRenderer::Calls() - before;
    };
    const uint8_t pixel[] = {255};
    for (int round = 0; round < 40; round++) {
        const size_t one = static_cast<size_t>(Random::Range(0, static_cast<int>(boxes.size())));
        if (round % 5 == 0)
            isShapeShown = !isShapeShown;
        // Replaces, removes, inserts or changes the texture in turn. Removals and insertions
        // alternate, so there are always 11 or 12 boxes and front() stays valid. The texture fills
        // one pixel at a time: round 3 sets (0, 0), round 7 (1, 0) and round 19 (0, 1).
        if (round % 4 == 0)
            boxes[one] = random();
        else if (round % 4 == 1)
            boxes.erase(boxes.begin() + static_cast<ptrdiff_t>(one));
        else if (round % 4 == 2)
            boxes.insert(boxes.begin() + static_cast<ptrdiff_t>(one), random());
        else
            spot->SetPixels(round / 4 % 4, round / 16, 1, 1, pixel);
        draw();
        const std::vector<uint8_t> inParts = FrameRenderer::Screen()->Read();
        EXPECT_EQ(draw(), 0) << "nothing has changed";
        world.camera->SetSees(LayerMask::All()); // an active camera forces a complete redraw
        draw();
        // The partial result must equal the complete one in every byte. An error would persist
        // into later rounds, hence ASSERT.
        ASSERT_EQ(FrameRenderer::Screen()->Read(), inParts) << round;
        // Returns to partial drawing, and the extra step absorbs the switch, so the next round
        // measures just its own change.
        world.camera->SetSees({});
        draw();
    }
}

// A paused fight behind a moving menu.
TEST(FrameRenderer, KeepsThePausedViewBehindAMovingMenu) {
    DrawnWorld world;
    world.camera->SetSees({});
    world.camera->GetObject().Add<CGreenReceiver>();
    Time::SetScale(0);
    float left = 0;
    Render::SetInterface([&](Painter& painter) { PaintRect(painter, {left, 0, 90, 480}, Color::white); });
    // The bar is 90 wide and moves by 60. At left = 60, pixel 30 was covered in the previous frame
    // and must be green again, though the game is paused; at left = 0 nothing has been uncovered,
    // so pixel 200 is checked.
    for (left = 0; left < 180; left += 60) {
        world.Draw();
        EXPECT_EQ(world.At(Vec2{left + 30, 240}), Color::white);
        EXPECT_EQ(world.At(Vec2{left > 0 ? left - 30 : 200, 240}), Color(0, 1, 0, 1)) << left;
    }
}

// The background is transparent, and the result is reproducible.
TEST(FrameRenderer, RendersIconsOfFigures) {
    DrawnWorld world;
    PictureRecipe recipe;
    recipe.figure = "Champ1YoungPriest";
    auto first = DrawFigurePicture(Recipes::Book(), recipe), second = DrawFigurePicture(Recipes::Book(), recipe);
    ASSERT_TRUE(first && second);
    // Two separate renderings must agree in every byte, not just look alike.
    EXPECT_TRUE(std::ranges::equal(first->Pixels(), second->Pixels()));
    EXPECT_EQ(first->Pixels()[3], 0); // lower left corner
    Size size = first->GetSize();
    // Byte offset of the middle pixel; its alpha is 3 further on. In a picture of 64 * 64 it would
    // be (32 * 64 + 32) * 4 = 8320.
    auto middle = static_cast<size_t>((size.height / 2 * size.width + size.width / 2) * 4);
    EXPECT_EQ(first->Pixels()[middle + 3], 255);
}

TEST(Render, MergesStaticMeshes) {
    TestWorld world;
    std::vector<SceneObject*> crates;
    for (float x : {2.0f, 6.0f}) {
        crates.push_back(&world.Spawn<Figure>({{"recipe", "Crate"}, {"look", "Churchyard"}}).GetObject());
        crates.back()->GetTransform().SetPosition({x, 0, 0});
    }
    SceneObject& root = SceneObject::Create("Room");
    // The root is moved away from the origin to show that the vertices are converted into its
    // space: crates at 2 and 6 end up at 1 and 5.
    root.GetTransform().SetPosition({1, 0, 0});
    Render::MergeStatic(crates, root);
    auto* merged = root.InChildren<MeshRenderer>();
    ASSERT_TRUE(merged);
    const Mesh &one = *crates[0]->Get<Figure>()->GetMesh(), &all = *merged->GetMesh();
    EXPECT_EQ(all.indices.size(), 2 * one.indices.size());
    EXPECT_NEAR(all.bounds.low.x, 1 + one.bounds.low.x, 1e-4f); // relative to the root
    EXPECT_NEAR(all.bounds.high.x, 5 + one.bounds.high.x, 1e-4f);
    // The originals must be switched off, or each crate would be drawn twice.
    EXPECT_FALSE(crates[0]->Get<Figure>()->IsEnabled());
}

TEST(Particles, LiveTheirTimeAndFinishWhenStopped) {
    TestWorld world;
    auto& sparks =
        world.Spawn<Particles>({{"rate", 100.0f}, {"length", 1.0f}, {"loops", true}, {"playsOnEnable", false}});
    EXPECT_FALSE(sparks.IsPlaying());
    sparks.Play();
    world.Run(0.25f);
    // 100 per second for a quarter of a second. Later the count settles at rate times life, 100 *
    // 0.5 = 50.
    EXPECT_NEAR(sparks.Count(), 25, 2);
    world.Run(2);
    EXPECT_NEAR(sparks.Count(), 50, 3); // each lives for half a second
    // Stop only ends the supply. The particles in the air live on, and IsPlaying stays true until
    // the last one is gone, which takes less than 0.6 seconds.
    sparks.Stop();
    EXPECT_TRUE(sparks.IsPlaying());
    world.Run(0.6f);
    EXPECT_FALSE(sparks.IsPlaying());
}

TEST(Particles, PrewarmShowsAsManyAsLaterWithoutUsingRandomValues) {
    TestWorld world;
    auto& air = world.Spawn<Particles>({{"loops", true}, {"rate", 20.0f}, {"life", Span{5, 8}}, {"size", Span{1, 2}}});
    const Random::State random = Random::Save();
    air.Prewarm();
    // Prewarming must not advance the shared random sequence, or a mere effect would change
    // whatever draws from it next.
    EXPECT_EQ(Random::Save(), random);
    const int atFirst = air.Count();
    // Longer than the longest life of 8 seconds, so none of the prewarmed particles is left and
    // the count comes from normal running.
    world.Run(20);
    EXPECT_NEAR(atFirst, air.Count(), 13);
    EXPECT_NEAR(atFirst, 130, 13); // 6.5 seconds each
}

TEST(Particles, RestartTheirLight) {
    TestWorld world;
    SceneObject& muzzle = *Instantiate(Content::Load<SceneObject>("effects/muzzle"));
    auto& flash = *muzzle.Get<Light>();
    EXPECT_FALSE(flash.IsWorking());
    // The second round shows that Play brings back a light that has already faded to 0.
    for (int shot = 0; shot < 2; shot++) {
        muzzle.Get<Particles>()->Play();
        EXPECT_TRUE(flash.IsWorking() && flash.FadeFactor() == 1);
        world.Run(1);
        EXPECT_EQ(flash.FadeFactor(), 0);
    }
}
